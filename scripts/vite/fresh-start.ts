import { vi } from 'vitest';

// Test files share a process, since loading PixiJS takes longer than most of them. Nothing else passes from one to the next.
vi.useRealTimers();
vi.unstubAllGlobals();
vi.resetModules();
