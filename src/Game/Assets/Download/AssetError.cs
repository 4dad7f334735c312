using Game.Net;

namespace Game.Assets;

/// <summary>Something that went wrong, for the log and the error dialogs.</summary>
sealed record AssetError(ErrorType Type, string Text);
