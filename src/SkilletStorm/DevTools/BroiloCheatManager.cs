/*
 * Shows and hides the panel and puts errors in level data on it. The static members here also work
 * without an instance: showing, hiding and clearing then do nothing, while reporting an error
 * still throws.
 */
using System.Diagnostics.CodeAnalysis;

namespace Gameplay;

/// <summary>The testers' panel in a level.</summary>
public sealed partial class BroiloCheatManager : SingletonPersistent<BroiloCheatManager>
{
    [FromTemplate] Node? errMsgCanvas;
    [FromTemplate] Label? errMsgCanvasText;

    public static bool IsShowing
    {
        get => IsInstanced && Instance.Node.ActiveInScene;
        set
        {
            if (IsInstanced) Instance.Node.Active = value;
        }
    }

    /// <summary>Reports an error in a level's data, and ends what was being done with it.</summary>
    [DoesNotReturn]
    public static void ShowErrMsgCanvas(string log)
    {
        var message = $"[{Clock.Local:HH:mm}, R: {GameplayManager.CurrentRestaurant}, L: {GameplayManager.CurrentLevel}, C: {GameplayManager.CurrentClass}]\n\n{log}";
        if (IsInstanced)
        {
            Instance.errMsgCanvas?.Active = true;
            Instance.errMsgCanvasText?.Text = message;
        }
        // Stands outside the check, so the caller is stopped with the same message even where
        // there is no panel.
        throw new InvalidDataException(message);
    }

    public static void ClearErrMsgCanvas()
    {
        // Only the text goes; the canvas stays active.
        if (IsInstanced && Instance.errMsgCanvasText != null) Instance.errMsgCanvasText.Text = "";
    }
}
