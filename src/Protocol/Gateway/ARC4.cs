using System.Security.Cryptography;

namespace Protocol.Gateway;

/// <summary>The stream cipher of the link: each direction has its own, whose key stream runs on from block to block.</summary>
public sealed class ARC4
{
    readonly byte[] _state = new byte[256];
    int _i, _j;

    /// <exception cref="ArgumentException">There is no key.</exception>
    public ARC4(ReadOnlySpan<byte> key)
    {
        if (key.IsEmpty)
            throw new ArgumentException("A cipher needs a key");
        for (var i = 0; i < 256; i++)
            _state[i] = (byte)i;
        for (int i = 0, j = 0; i < 256; i++)
        {
            j = (j + _state[i] + key[i % key.Length]) & 255;
            (_state[i], _state[j]) = (_state[j], _state[i]);
        }
    }

    /// <summary>Enciphers and deciphers alike, in place.</summary>
    public void encrypt(Span<byte> block)
    {
        foreach (ref var value in block)
        {
            _i = (_i + 1) & 255;
            _j = (_j + _state[_i]) & 255;
            (_state[_i], _state[_j]) = (_state[_j], _state[_i]);
            value ^= _state[(_state[_i] + _state[_j]) & 255];
        }
    }

    /// <summary>Leaves nothing of the key in memory.</summary>
    public void dispose()
    {
        RandomNumberGenerator.Fill(_state);
        _i = _j = 0;
    }
}
