namespace SkilletStorm;

/// <summary>What the server answered. Each kind of answer has a class of its own.</summary>
public partial class APIResultBase
{
    public int status { get; set; }

    public virtual bool IsSucessRequest() => status == 200;
}
