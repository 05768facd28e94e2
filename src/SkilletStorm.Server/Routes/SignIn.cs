using System.Security.Cryptography;
using System.Text;

namespace SkilletStorm.Server.Routes;

/// <summary>Who has signed in at an outside service. Only the hashes of the proofs are kept.</summary>
sealed class SignIns
{
    public Dictionary<string, string> ByProof { get; set; } = [];

    public string Prove(string id)
    {
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        ByProof[Hash(token)] = id;
        return token;
    }

    public bool IsProven(string id, string token) => id != "" && ByProof.GetValueOrDefault(Hash(token)) == id;

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}

/// <summary>Stands in for the services where players have accounts. Everybody is who he says, which is good for one's own machine only.</summary>
sealed class SignIn : IRoutes
{
    public void Map(Router router) => router.PostOpen("home/sign_in", call =>
    {
        var name = call.Text("name").Trim();
        if (name == "") return Reply.Refuse(400);
        var id = "home-" + name.ToLowerInvariant();
        return Reply.Ok(new { id, name, token = call.Server.State<SignIns>().Prove(id) });
    });
}
