namespace com.zevazozadu.qv.modules.demo.dto;

/// <summary>A battle that only shows itself.</summary>
[Message(555)]
public partial class DemoGameVideo : GameVideo;

/// <summary>The battle that every new player begins with.</summary>
[Message(556)]
public partial class ExampleGameVideo : GameVideo;
