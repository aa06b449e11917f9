using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Loader;

namespace Hemline;

/// Skia wants the system's font service (libfontconfig), which containers and small servers lack. There, a second Skia that needs none stands in.
static class BareLinux
{
    [ModuleInitializer]
    internal static void Prepare() => AssemblyLoadContext.Default.ResolvingUnmanagedDll += (_, name) =>
        name == "libSkiaSharp" && NativeLibrary.TryLoad(Path.Combine(AppContext.BaseDirectory, "bare", "libSkiaSharp.so"), out var skia) ? skia : 0;
}
