namespace GoldenApples.Save;

/// <summary>The saved identity: whose key the other records are written with.</summary>
[SavedAs(DataFormatType.ProtectedWithDeviceId)]
public struct DBDto
{
    public string? userId;
}

/// <summary>The user id in force. Empty on a device that never had one.</summary>
public sealed class UserIdentity
{
    private readonly TaskCompletionSource _known = new();

    public string UserId { get; private set; } = "";

    public bool IsKnown => UserId.Length > 0;

    /// <summary>Done when the stored identity has been read: only then can a user's files be told from damaged ones.</summary>
    public Task Known => _known.Task;

    public void Set(string? userId)
    {
        UserId = userId ?? "";
        _known.TrySetResult();
    }
}

/// <summary>Reads the identity record when the app starts.</summary>
public sealed class DBHolder
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private readonly ILocalDataProvider _localDataProvider;
    private readonly UserIdentity _identity;
    private DBDto _data;

    public DBHolder(ILocalDataProvider localDataProvider, UserIdentity identity)
    {
        _localDataProvider = localDataProvider;
        _identity = identity;
        Load();
    }

    public string? GetUserId() => _data.userId;

    public void SetUserId(string userId)
    {
        _data.userId = userId;
        _identity.Set(userId);
        _ = Save();
    }

    private async void Load()
    {
        while (!await TryLoad())
        {
            await Task.Delay(Pause);
        }

        _identity.Set(_data.userId);
    }

    /// <summary>False while there is a record that can't be read: what it says decides about all the others.</summary>
    private async Task<bool> TryLoad()
    {
        try
        {
            if (_localDataProvider.Exist<DBDto>(PathType.Persistent))
            {
                _data = await _localDataProvider.Load<DBDto>(PathType.Persistent);
                return true;
            }
        }
        catch (InvalidDataException)
        {
            // Damaged and set aside: begin a new one.
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }

        _ = Save();
        return true;
    }

    private Task Save() => _localDataProvider.Save(_data, PathType.Persistent);
}
