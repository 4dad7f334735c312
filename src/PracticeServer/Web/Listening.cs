using System.Net.Sockets;

namespace PracticeServer.Web;

static class Listening
{
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    /// <summary>Waits for the next link, also while the system gives the server no more handles: others will end.</summary>
    public static async Task<Socket> Next(this TcpListener listener)
    {
        while (true)
            try
            {
                return await listener.AcceptSocketAsync();
            }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.TooManyOpenSockets)
            {
                await Task.Delay(Pause);
            }
    }
}
