import { Singleton } from './singleton';

/** Object that is released when its last user has called `decRef`. */
export class MyRef {
  private users = 1;

  addRef(): void {
    this.users++;
  }

  decRef(): void {
    if (--this.users === 0) this.onRelease?.();
  }

  protected onRelease?(): void;

  /** Ends the creator's own use at the next frame. Code that needs the object for longer calls `addRef` before. */
  autoRelease(): this {
    AutoReleasePool.getInstance().add(this);
    return this;
  }
}

/** Objects whose creator gives them up at the next frame. */
export class AutoReleasePool extends Singleton {
  private waiting: MyRef[] = [];

  add(ref: MyRef): void {
    this.waiting.push(ref);
  }

  clear(): void {
    if (!this.waiting.length) return;
    const due = this.waiting;
    this.waiting = [];
    for (const ref of due) ref.decRef();
  }
}
