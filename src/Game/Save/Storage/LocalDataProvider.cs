/*
 * Keeps each save record in a file of its own, in the format that is set for the record's type.
 * Save and Load take the path from GetPath and the parser from the table that the constructor
 * fills, and leave the file work to that parser; Exist and Delete turn to the writer directly.
 * Save and Load pass failures on to whoever awaits them, whereas Delete keeps disk errors to the
 * log.
 */
using Engine;
using GoldenApples.Common;

namespace GoldenApples.Save;

public sealed class LocalDataProvider : ILocalDataProvider
{
    private const string PathFolder = "/AppData";

    private readonly ILocalDataWriter _localDataWriter;
    private readonly IDataFormatHolder _dataFormatHolder;
    private readonly UserIdentity _identity;
    private readonly Dictionary<DataFormatType, IDataParser> _dataParsers = [];
    private readonly Log _log;
    private readonly Notices _notices;
    /// <summary>
    /// Set by the first save that fails on disk and not cleared afterwards, so a full disk brings
    /// up one notice, not one per save.
    /// </summary>
    private bool _isPlayerTold;

    public LocalDataProvider(
        ILocalDataWriter localDataWriter,
        IDataFormatHolder dataFormatHolder,
        IEnumerable<IDataParser> dataParsers,
        UserIdentity identity,
        Log log,
        Notices notices)
    {
        _localDataWriter = localDataWriter;
        _dataFormatHolder = dataFormatHolder;
        _identity = identity;
        _log = log;
        _notices = notices;
        // The first parser that supports a format gets it, so their order decides. A format
        // without a parser stays out of the table, and GetDataParser throws for records that use
        // it.
        foreach (var format in Enum.GetValues<DataFormatType>())
        {
            if (dataParsers.FirstOrDefault(parser => parser.IsSupported(format)) is { } parser)
            {
                _dataParsers[format] = parser;
            }
        }
    }

    public async Task Save<T>(T obj, PathType pathType, string? postfix = null)
    {
        try
        {
            await GetDataParser<T>().Serialize(obj, GetPath<T>(postfix), pathType);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _log.Error($"Can't save {typeof(T).Name}{postfix}: {error.Message}");
            if (!_isPlayerTold)
            {
                _isPlayerTold = true;
                _notices.Add(Notices.SaveFailed);
            }

            throw;
        }
        catch (Exception error)
        {
            // Most callers don't wait for their saves; a fault of ours must not pass unseen.
            _log.Exception(error, this);
            throw;
        }
    }

    public async Task<T> Load<T>(PathType pathType, string? postfix = null)
    {
        var path = GetPath<T>(postfix);
        if (!_localDataWriter.FileExists(path, pathType))
        {
            _log.Error("The specified path does not exist: " + path);
            return default!;
        }

        var parser = GetDataParser<T>();
        // Comes after the check for the file, so a missing record is answered without waiting for
        // the identity.
        if (_dataFormatHolder.GetDataFormatInfo<T>().formatType == DataFormatType.ProtectedWithUserId)
        {
            await _identity.Known;
        }

        try
        {
            return await parser.Deserialize<T>(path, pathType);
        }
        catch (InvalidDataException error)
        {
            _log.Warning($"A damaged save was set aside beside its place: {error.Message}");
            throw;
        }
        catch (UnauthorizedAccessException error)
        {
            // Turned into an IOException, so that callers need not handle a denied file apart from
            // other disk errors.
            throw new IOException($"{typeof(T).Name}{postfix} can't be read now", error);
        }
    }

    public bool Exist<T>(PathType pathType, string? postfix = null) =>
        _localDataWriter.FileExists(GetPath<T>(postfix), pathType);

    /// <summary>
    /// Callers get nothing to await, so a disk error can only be reported in the log.
    /// </summary>
    public async void Delete<T>(PathType pathType, string? postfix = null)
    {
        try
        {
            await _localDataWriter.Delete(GetPath<T>(postfix), pathType);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _log.Error($"Can't delete {typeof(T).Name}{postfix}: {error.Message}");
        }
    }

    /// <summary>
    /// T decides, not the object's own type: a record type Wallet with postfix "2" lies at
    /// "/AppData/Wallet2.data", and a null postfix adds nothing.
    /// </summary>
    public string GetPath<T>(string? postfix = null) => $"{PathFolder}/{typeof(T).Name}{postfix}.data";

    private IDataParser GetDataParser<T>() => _dataParsers[_dataFormatHolder.GetDataFormatInfo<T>().formatType];
}
