using RemoteFileSystem;

namespace Cores;

public sealed partial class ServiceContainer
{
    FileDownloadService? fileDownloadService;
    NavigationDownloadService? navigationDownloadService;

    public FileDownloadService FileDownloadService => fileDownloadService ??= new FileDownloadServiceImpl();

    public NavigationDownloadService NavigationDownloadService => navigationDownloadService ??= new NavigationDownloadServiceImpl();

    public AdsService AdsService => MaxSdkController.Instance;
}
