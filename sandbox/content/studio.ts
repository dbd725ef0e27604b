import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { type DrawnFiles, type DrawRequest, draw } from './artists.ts';
import { convertToWebp } from './convert-to-webp.ts';

export interface Task {
  id: number;
  drawing: DrawRequest;
}
export type Answer = { id: number; files: DrawnFiles } | { id: number; error: string };

interface DrawingProcess {
  worker: ChildProcess;
  /** Requests that the process hasn't answered yet, by task id. */
  waiting: Map<number, { resolve: (files: DrawnFiles) => void; reject: (error: Error) => void }>;
  /** Timer that closes the process when no more requests come. */
  idleTimer?: NodeJS.Timeout;
}

/** Maximum number of drawing processes. One core is left for the server and the browser. */
const MAX_PROCESSES = Math.max(1, Math.min(4, availableParallelism() - 1));
/**
 * Milliseconds after which an idle drawing process is closed. It holds some 250 MB, and starts again within a second.
 */
const IDLE_TIMEOUT_MS = 20_000;

/**
 * Draws in separate processes, so that the server's other answers don't wait. Threads would leave their memory to the
 * server. With a maximum of 0 processes it draws in the server itself.
 */
export class Studio {
  private processes: DrawingProcess[] = [];
  private lastId = 0;

  constructor(private readonly maxProcesses = MAX_PROCESSES) {}

  async draw(drawing: DrawRequest): Promise<DrawnFiles> {
    if (!this.maxProcesses) return convertToWebp(draw(drawing));
    const drawingProcess = this.findProcess();
    const { worker, waiting } = drawingProcess;
    clearTimeout(drawingProcess.idleTimer);
    const task: Task = { id: ++this.lastId, drawing };
    return new Promise((resolve, reject) => {
      waiting.set(task.id, { resolve, reject });
      worker.send(task);
    });
  }

  async close(): Promise<void> {
    await Promise.all(this.processes.map((drawingProcess) => this.stopProcess(drawingProcess)));
  }

  private findProcess(): DrawingProcess {
    const [freest] = this.processes.toSorted((a, b) => a.waiting.size - b.waiting.size);
    return freest && (freest.waiting.size === 0 || this.processes.length === this.maxProcesses)
      ? freest
      : this.startProcess();
  }

  private startProcess(): DrawingProcess {
    // This serialization passes buffers as they are.
    const worker = fork(fileURLToPath(new URL('./start-worker.mjs', import.meta.url)), {
      execArgv: [],
      serialization: 'advanced',
    });
    const drawingProcess: DrawingProcess = { worker, waiting: new Map() };
    worker.on('message', (answer: Answer) => {
      const asked = drawingProcess.waiting.get(answer.id);
      drawingProcess.waiting.delete(answer.id);
      if ('files' in answer) asked?.resolve(answer.files);
      else asked?.reject(new Error(answer.error));
      if (!drawingProcess.waiting.size)
        drawingProcess.idleTimer = setTimeout(() => this.stopProcess(drawingProcess), IDLE_TIMEOUT_MS).unref();
    });
    const end = (reason: unknown) => {
      this.processes = this.processes.filter((other) => other !== drawingProcess);
      for (const { reject } of drawingProcess.waiting.values())
        reject(new Error(`a drawing process has ended: ${reason}`));
    };
    worker.on('error', end).on('exit', end);
    this.processes.push(drawingProcess);
    return drawingProcess;
  }

  private async stopProcess(drawingProcess: DrawingProcess): Promise<void> {
    this.processes = this.processes.filter((other) => other !== drawingProcess);
    drawingProcess.worker.kill();
    await once(drawingProcess.worker, 'exit');
  }
}
