using System.Numerics;

namespace QuorrinWorld.Interact;
