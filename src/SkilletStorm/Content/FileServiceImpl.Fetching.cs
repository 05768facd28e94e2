namespace RemoteFileSystem;

public partial interface FileService
{
    /// <summary>Gets the newest manifest and answers whether there is one to work with.</summary>
    void FetchRemoteFileMetas(Action<bool>? finishAction);
}

public sealed partial class FileServiceImpl
{
    /// <summary>Without a file server, the manifest on the device is the newest.</summary>
    public void FetchRemoteFileMetas(Action<bool>? finishAction) => finishAction?.Invoke(UseRemoteFileMetasFromDevice());
}
