namespace System.Runtime.CompilerServices;

/// <summary>Records need it, and the framework that analyzers are built for doesn't have it yet.</summary>
static class IsExternalInit;
