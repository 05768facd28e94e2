using Gameplay;

namespace SkilletStorm;

/// <summary>A finished restaurant has no new levels. The player can play on there, or go to the next one if it is open.</summary>
public sealed class UINoLevel : UIPopWindows
{
    [FromTemplate] Button? btnOk, btnStay;
    [FromTemplate] Label? txtMessage, txtOk;

    static int Next => APIItemMapSupport.GetRestUnlockByIdRest(GameplayManager.CurrentRestaurant);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var isOpen = APIItemMapSupport.RestCanPlayNow(Next);
        var names = new Dictionary<string, string>
        {
            ["HERE"] = APIItemMapSupport.GetNameRestI18(GameplayManager.CurrentRestaurant), ["NEXT"] = isOpen ? APIItemMapSupport.GetNameRestI18(Next) : "",
        };
        txtMessage.SetTextI18n(isOpen ? "Map/NO_LEVEL_GO_ON" : "Map/NO_LEVEL", names);
        txtOk.SetTextI18n(isOpen ? "Map/GO_ON" : "OK");
        btnStay?.Clicked.Add(() =>
        {
            OnClickBtnClose();
            PopupSelectLevel.Open();
        });
        btnOk?.Clicked.Add(() =>
        {
            OnClickBtnClose();
            if (isOpen && WorldMapController.Instance.IsAlive()) WorldMapController.Instance.ScrollNextWorldMap();
        });
    }
}
