import { Singleton } from './singleton';

/** Something that is let go when its last user has let go of it. */
export class MyRef {
  private users = 1;

  addRef(): void {
    this.users++;
  }

  decRef(): void {
    if (--this.users === 0) this.onRelease?.();
  }

  protected onRelease?(): void;

  /** Gives up the maker's own use at the next frame: who wants to keep it has until then. */
  autoRelease(): this {
    AutoReleasePool.getInstance().add(this);
    return this;
  }
}

/** What is let go at the next frame. */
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
