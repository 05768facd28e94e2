/*
 * Lets testers change the present event's meal by its id and fetch the pictures of all meals. The
 * panel reads once, when created, whether to show itself. After a new meal is set, the open book
 * is rebuilt and moved to the active page, since pages keep the meal they were made with.
 */
using Cores;
using Gameplay;
using RemoteFileSystem;

namespace TsmEvent;

/// <summary>For testers: another meal for this event, and the pictures of all. It lies on the book while their panel is open.</summary>
public sealed class UITsmDebugPanel : Component
{
    [FromTemplate] Button btnSet = null!, btnDownloadAll = null!;
    [FromTemplate] Label txtDebug = null!;
    [FromTemplate] TextInput input = null!;

    protected override void OnCreated()
    {
        Node.Active = BroiloCheatManager.IsShowing;
        btnSet.Clicked.Add(OnClickBtnSet);
        btnDownloadAll.Clicked.Add(OnClickBtnDownloadAll);
    }

    void OnClickBtnSet()
    {
        if (!int.TryParse(input.Text, out var id) || EventManager.FindMeal(id) is not { } meal)
        {
            txtDebug.Text = $"There is no meal \"{input.Text}\"";
            return;
        }
        EventManager.SetEventData(meal);
        UITsmBook.Instance?.SetupPages();
        UITsmBook.Instance?.MoveToActivePage();
    }

    void OnClickBtnDownloadAll()
    {
        // Meals without remote file data drop out here, so the count to reach is that of the files
        // found.
        var files = EventManager.listEventData.Select(meal => ServiceContainer.Instance.FileService.GetRemoteMetaTsmEvent(ResourceManager.GetFileID(meal.bundle_id)))
            .OfType<RemoteFileMeta>().ToArray();
        var ended = 0;
        Show();
        foreach (var file in files)
            ServiceContainer.Instance.FileDownloadService.DownloadFile(file, null, (_, _) =>
            {
                // Failed downloads count too: "all done" means that each has ended, not that each
                // has succeeded.
                ended++;
                Show();
            });

        void Show()
        {
            if (txtDebug.IsAlive()) txtDebug.Text = ended < files.Length ? $"Download count {ended}" : "Download all done";
        }
    }
}
