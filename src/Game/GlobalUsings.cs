global using Engine;
global using Game.Assets;
global using Game.Core;
global using Game.I18n;
global using Game.Net;
global using Version = Game.Core.Version;
