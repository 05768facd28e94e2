/*
 * Asks for the same picture several times and counts the web requests and the answers to each
 * call, to show what is kept and when it is fetched again.
 */
using SkilletStorm;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Social;

public sealed class AvatarTests
{
    [Fact]
    public void A_picture_from_outside_is_fetched_once()
    {
        using var game = GameStage.WithScreens();
        var (asked, answer) = (0, "not a picture"u8.ToArray());
        game.Stage.Web = _ =>
        {
            asked++;
            return new() { Content = new ByteArrayContent(answer) };
        };
        List<Sprite?> Show()
        {
            List<Sprite?> shown = [];
            SocialResouces.Instance.GetMemberAvatar(-1, "http://127.0.0.1/ada.jpg", shown.Add);
            game.Stage.Advance(1);
            return shown;
        }
        Assert.Single(Show());
        answer = new Texture(2, 2).ToPng();
        // The broken answer was not kept, so the first call asks again, making two requests, and
        // answers twice. The second call finds the picture and answers once.
        var (first, known) = (Show(), Show());
        Assert.Equal((2, 2, 1), (asked, first.Count, known.Count));
        Assert.Same(first[1], known[0]);
        SocialResouces.Instance.ClearAvatarCache();
        // Show runs before asked is read. Two answers without a third request mean that clearing
        // the cache does not lead back to the web.
        Assert.Equal((2, 2), (Show().Count, asked));
    }
}
