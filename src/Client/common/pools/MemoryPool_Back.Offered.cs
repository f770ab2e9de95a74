namespace Foothold.Client;

public sealed class MemoryPool_Back : MemoryPool;
