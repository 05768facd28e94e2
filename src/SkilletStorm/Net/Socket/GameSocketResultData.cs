namespace SkilletStorm;

/// <summary>What came over the socket.</summary>
public class GameSocketResultData
{
    public int status = -1; // 0 when the server did what it was asked
    public string msg = "";

    public bool IsSuccess() => status == 0;
}

public class GameSocketResultData<T> : GameSocketResultData
{
    public T? data;
}
