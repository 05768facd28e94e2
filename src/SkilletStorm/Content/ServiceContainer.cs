using RemoteFileSystem;

namespace Cores;

/// <summary>The long-lived services, each made when it is first asked for.</summary>
public sealed partial class ServiceContainer
{
    static ServiceContainer? instance;
    FileService? fileService;

    static ServiceContainer() => StageHost.Stopped += () => instance = null;

    public static ServiceContainer Instance => instance ??= new ServiceContainer();

    public FileService FileService => fileService ??= new FileServiceImpl();
}
