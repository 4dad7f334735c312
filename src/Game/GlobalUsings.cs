global using com.zevazozadu.qv.services;
global using Engine;
global using Game.Core;
global using Game.I18n;
global using Version = Game.Core.Version;
