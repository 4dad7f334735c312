namespace Game.Net;

/// <summary>The requests that wait for their replies, by serial.</summary>
sealed class PendingRequests
{
    readonly Dictionary<int, ServiceRequestAction> _requests = [];
    readonly List<int> _overdue = [];

    public void Put(int serial, ServiceRequestAction request) => _requests[serial] = request;

    public ServiceRequestAction? Find(int serial) => _requests.GetValueOrDefault(serial);

    /// <summary>The first one's serial, -1 when none waits. Nothing in this client asks for it.</summary>
    public int getNextActionCallbackSerial() => _requests.Keys.FirstOrDefault(-1);

    /// <summary>Takes the request out; null when it has ended already.</summary>
    public ServiceRequestAction? Take(int serial) => _requests.Remove(serial, out var request) ? request : null;

    /// <summary>Ends those that have waited too long.</summary>
    public void EndOverdue()
    {
        foreach (var (serial, request) in _requests)
            if (request.Deadline < GameLoop.Current.Clock.AwakeNow)
                _overdue.Add(serial);
        foreach (var serial in _overdue)
            Take(serial)?.TimeOut();
        _overdue.Clear();
    }

    /// <summary>The link they were sent over is gone.</summary>
    public void EndAll()
    {
        var requests = _requests.Values.ToList();
        _requests.Clear();
        requests.ForEach(static request => request.Abort());
    }
}
