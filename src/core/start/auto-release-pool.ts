import { Singleton } from './singleton';

/** Object that is released when its last user has called `decRef`. */
export class MyRef {
  private userCount = 1;

  addRef(): void {
    this.userCount++;
  }

  decRef(): void {
    if (--this.userCount === 0) this.onRelease?.();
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
  private pendingRefs: MyRef[] = [];

  add(ref: MyRef): void {
    this.pendingRefs.push(ref);
  }

  clear(): void {
    if (!this.pendingRefs.length) return;
    const due = this.pendingRefs;
    this.pendingRefs = [];
    for (const ref of due) ref.decRef();
  }
}
