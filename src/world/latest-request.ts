/** Detects answers that come too late, because their owner has made a newer request or is gone. */
export class LatestRequest {
  private count = 0;

  constructor(private readonly owner: { readonly isValid: boolean }) {}

  /** Replaces all earlier requests. Returns a function that tells whether this request is still the latest. */
  startRequest(): () => boolean {
    const own = ++this.count;
    return () => own === this.count && this.owner.isValid;
  }
}
