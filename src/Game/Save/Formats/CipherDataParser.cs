using System.Security.Cryptography;
using System.Text;

namespace GoldenApples.Save;

/// <summary>
/// A signature, a byte for the kind of key, and the record's JSON enciphered with AES. It keeps casual hands off the
/// apples; it isn't meant to keep secrets, so one initialisation vector serves every file.
/// </summary>
public sealed class CipherDataParser(ILocalDataWriter localDataWriter, IDataProtectionProvider dataProtectionProvider) : IDataParser
{
    private static readonly byte[] MAGIC = "Velkorhaus Data"u8.ToArray();

    public bool IsSupported(DataFormatType formatType) =>
        formatType is DataFormatType.ProtectedWithDeviceId or DataFormatType.ProtectedWithUserId;

    public Task Serialize<T>(T obj, string path, PathType pathType)
    {
        var text = Encoding.UTF8.GetBytes(RecordJson.Write(obj));
        return localDataWriter.WriteAllBytes(path, Encrypt(text, dataProtectionProvider.GetPassPhraseType(typeof(T))), pathType);
    }

    public Task<T> Deserialize<T>(string path, PathType pathType) =>
        localDataWriter.Read(path, pathType, content => RecordJson.Read<T>(Decrypt(content, path)));

    /// <summary>Whether a file was written on the device with this identifier.</summary>
    internal static bool IsOf(string deviceId, ReadOnlySpan<byte> content)
    {
        if (!content.StartsWith(MAGIC) || content.Length <= MAGIC.Length + 1 || content[MAGIC.Length] != (byte)PassPhraseType.DeviceId)
        {
            return false;
        }

        using var aes = Aes.Create();
        aes.Key = DataProtectionProvider.GenerateKey(deviceId);
        try
        {
            // One in 256 wrong keys gives an end that looks right, but no beginning of a record.
            return aes.DecryptCbc(content[(MAGIC.Length + 1)..], DataProtectionProvider.SALT).AsSpan().StartsWith("{"u8);
        }
        catch (CryptographicException)
        {
            return false;
        }
    }

    private byte[] Encrypt(byte[] text, PassPhraseType kind)
    {
        using var aes = Aes.Create();
        aes.Key = dataProtectionProvider.GetKey(kind);
        return [.. MAGIC, (byte)kind, .. aes.EncryptCbc(text, dataProtectionProvider.GetSalt())];
    }

    private string Decrypt(byte[] content, string path)
    {
        var found = new byte[MAGIC.Length];
        content.AsSpan(0, Math.Min(content.Length, found.Length)).CopyTo(found);
        if (!found.SequenceEqual(MAGIC))
        {
            throw new InvalidDataException(
                $"Wrong MAGIC word. Found: \"{Encoding.UTF8.GetString(found)}\" | Expected: \"{Encoding.UTF8.GetString(MAGIC)}\" | {path}");
        }

        if (content.Length <= MAGIC.Length + 1)
        {
            throw new InvalidDataException($"Nothing behind the signature | {path}");
        }

        using var aes = Aes.Create();
        try
        {
            aes.Key = dataProtectionProvider.GetKey((PassPhraseType)content[MAGIC.Length]);
            return Encoding.UTF8.GetString(aes.DecryptCbc(content.AsSpan(MAGIC.Length + 1), dataProtectionProvider.GetSalt()));
        }
        catch (Exception error) when (error is CryptographicException or ArgumentException)
        {
            throw new InvalidDataException($"{error.Message} | {path}", error);
        }
    }
}
