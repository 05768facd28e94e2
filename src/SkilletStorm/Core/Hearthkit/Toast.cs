namespace Hearthkit;

/// <summary>Short notices of the device, and its clipboard.</summary>
public sealed class Toast : SingletonPersistent<Toast>
{
    /// <summary>Shown at the start, if there is one.</summary>
    public string toastString = "";

    protected override void OnCreated()
    {
        base.OnCreated();
        if (toastString.IsValid()) App.Toast(toastString);
    }

    [FromTemplate] public void ToAndroidClipBoard(TextInput inputField)
    {
        App.Clipboard = inputField.Text;
        toastString = $"Copied to clipboard: {inputField.Text}";
        App.Toast(toastString);
    }
}
