/*
 * Adds the download services and the ads service to the container. A download service is made on
 * first access and kept in its field, so it lives as long as this container instance.
 */
using RemoteFileSystem;

namespace Cores;

public sealed partial class ServiceContainer
{
    FileDownloadService? fileDownloadService;
    NavigationDownloadService? navigationDownloadService;
    TopSecretMealDownloadService? topSecretMealDownloadService;
    RoyalPassEventDownloadService? royalPassEventDownloadService;

    public FileDownloadService FileDownloadService => fileDownloadService ??= new FileDownloadServiceImpl();

    public NavigationDownloadService NavigationDownloadService => navigationDownloadService ??= new NavigationDownloadServiceImpl();

    public TopSecretMealDownloadService TopSecretMealDownloadService => topSecretMealDownloadService ??= new TopSecretMealDownloadServiceImpl();

    public RoyalPassEventDownloadService RoyalPassEventDownloadService => royalPassEventDownloadService ??= new RoyalPassEventDownloadServiceImpl();

    /// <summary>
    /// Not kept here: each read asks the controller for its current Instance.
    /// </summary>
    public AdsService AdsService => MaxSdkController.Instance;
}
