namespace Game.App.Gallery;

/// <summary>What the game runs on, for a look at somebody else's machine.</summary>
sealed class DevicePage() : FilePage("The device")
{
    protected override string Xml => """
        <node name="Device">
          <label name="Info" component="UIShowDeviceInfo" width="1400" lines="12" style="body"/>
        </node>
        """;
}
