import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { draw, type Files, type Order } from './artists.ts';
import { slim } from './slimming.ts';

export interface Task {
  id: number;
  order: Order;
}
export type Answer = { id: number; files: Files } | { id: number; error: string };

interface Desk {
  worker: ChildProcess;
  /** What was asked of it, by the task's id. */
  waiting: Map<number, { resolve: (files: Files) => void; reject: (error: Error) => void }>;
  /** Closes it when nothing more comes. */
  rest?: NodeJS.Timeout;
}

/** The server, and whoever plays beside it, need some room too. */
const MOST_DESKS = Math.max(1, Math.min(4, availableParallelism() - 1));
/** An idle desk holds some 250 MB, and is back within a second. In ms. */
const PATIENCE = 20_000;

/**
 * Draws in programs of its own, so that the server's other answers don't wait: a thread would leave its memory to the
 * server. Without desks it draws in between.
 */
export class Studio {
  private desks: Desk[] = [];
  private lastId = 0;

  constructor(private readonly mostDesks = MOST_DESKS) {}

  async draw(order: Order): Promise<Files> {
    if (!this.mostDesks) return slim(draw(order));
    const desk = this.findDesk();
    const { worker, waiting } = desk;
    clearTimeout(desk.rest);
    const task: Task = { id: ++this.lastId, order };
    return new Promise((resolve, reject) => {
      waiting.set(task.id, { resolve, reject });
      worker.send(task);
    });
  }

  async close(): Promise<void> {
    await Promise.all(this.desks.map((desk) => this.closeDesk(desk)));
  }

  private findDesk(): Desk {
    const [freest] = this.desks.toSorted((a, b) => a.waiting.size - b.waiting.size);
    return freest && (freest.waiting.size === 0 || this.desks.length === this.mostDesks) ? freest : this.openDesk();
  }

  private openDesk(): Desk {
    // Buffers pass as they are.
    const worker = fork(fileURLToPath(new URL('./desk.mjs', import.meta.url)), {
      execArgv: [],
      serialization: 'advanced',
    });
    const desk: Desk = { worker, waiting: new Map() };
    worker.on('message', (answer: Answer) => {
      const asked = desk.waiting.get(answer.id);
      desk.waiting.delete(answer.id);
      if ('files' in answer) asked?.resolve(answer.files);
      else asked?.reject(new Error(answer.error));
      if (!desk.waiting.size) desk.rest = setTimeout(() => this.closeDesk(desk), PATIENCE).unref();
    });
    const end = (reason: unknown) => {
      this.desks = this.desks.filter((other) => other !== desk);
      for (const { reject } of desk.waiting.values()) reject(new Error(`A desk has closed: ${reason}`));
    };
    worker.on('error', end).on('exit', end);
    this.desks.push(desk);
    return desk;
  }

  private async closeDesk(desk: Desk): Promise<void> {
    this.desks = this.desks.filter((other) => other !== desk);
    desk.worker.kill();
    await once(desk.worker, 'exit');
  }
}
