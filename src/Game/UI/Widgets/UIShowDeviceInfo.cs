/*
 * Fills the label on its own node once, at start, with one line for each fact about the machine,
 * the process and the graphics adapter; without a label it does nothing.
 */
using System.Runtime.InteropServices;

namespace Game.UI;

/// <summary>Writes on its label what the game runs on. Only the gallery shows it.</summary>
public sealed class UIShowDeviceInfo : Component
{
    protected override void OnStart()
    {
        if (Node.Get<Label>() is not { } label)
            return;
        // Null when the host is not a GameWindow; the line then ends after its colon.
        var adapter = (GameLoop.Current.Host as GameWindow)?.GraphicsAdapter;
        label.Text = string.Join('\n',
            "Device Model:" + RuntimeInformation.RuntimeIdentifier,
            "Device Name:" + Environment.MachineName,
            "Device Type:Desktop",
            "Device Unique Identifier:" + RoriravizuVaz.getUUID().Split('|')[^1],
            "Processor Type:" + RuntimeInformation.ProcessArchitecture,
            "Processor Count:" + Environment.ProcessorCount,
            "System Memory:" + RoriravizuVaz.getTotalMemory() / 1024,
            "Graphics Device:" + adapter,
            // No driver tells it.
            "Graphics Pixel Fillrate:-1",
            "Operating System:" + RuntimeInformation.OSDescription);
    }
}
