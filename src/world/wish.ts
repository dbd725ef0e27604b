/** Tells answers that come too late: by then their owner wants something else, or is gone. */
export class Wish {
  private count = 0;

  constructor(private readonly owner: { readonly isValid: boolean }) {}

  /** Takes the place of all earlier ones. The function that comes back says whether this one still holds. */
  renew(): () => boolean {
    const own = ++this.count;
    return () => own === this.count && this.owner.isValid;
  }
}
