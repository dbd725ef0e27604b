/*
 * Draws a deed according to its state and sends the claim for its reward. Each update compares the
 * new state with the one drawn before, which decides whether the heroes or the prize get their
 * special motion. A claim changes the record only after the server's answer, and then passes it to
 * the manager. Subclasses decide how the heroes look.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { ListItem } from '../../ui/widgets/list-item';
import { type Fame, FameState, HofManager } from './hof-manager';
import { Niche } from './niche';
import { Prize } from './prize';

const { vellum, ink } = textColor;

/** A deed in the hall: whose it is, or that it is still to be done. */
export abstract class FameRow extends ListItem<Fame> {
  protected readonly niche = new Niche();
  protected readonly prize = new Prize();
  protected readonly txtDeed = make(Label, { name: 'txtDeed', look: 'heavy', fit: true });
  /** The day, or that there is none yet. */
  protected readonly txtTime = make(Label, { look: 'chip' });
  protected readonly btnClaim = make(Button, {
    ...{ name: 'btnClaim', text: 'Claim', look: 'primary', size: 'small' },
    onTap: (button: Button) => this.claim(button),
  });
  /**
   * Holds a copy of the state, not the record: `claim` changes the record in place, so a kept
   * reference would already show the new state and no change could be seen.
   */
  private before?: { id: string; state: number };

  constructor(node?: Node) {
    super(node);
    const seal = make(Seal, { count: 0 });
    this.btnClaim.children = seal;
  }

  /** Whoever did it, in the light. `isNew`: he has done it while somebody looked on. */
  protected abstract showHeroes(fame: Fame, isNew: boolean): void;

  protected override updateByDataSource(): void {
    const { dataSource: fame, before } = this;
    if (!fame) return;
    const { id, info, dec } = fame;
    const { state } = info;
    // The old state counts only for the same deed. If the row gets another one, `was` is undefined
    // and nothing moves, even if the states differ.
    const was = before?.id === id ? before.state : undefined;
    this.before = { id, state };
    const isDone = state !== FameState.Open;
    this.niche.isLit = isDone;
    this.txtDeed.text = dec;
    this.txtDeed.color = isDone ? vellum.text : ink.text;
    this.txtTime.color = isDone ? vellum.muted : ink.muted;
    this.txtTime.visible = state !== FameState.Claimable;
    this.btnClaim.visible = state === FameState.Claimable;
    this.showHeroes(fame, isDone && was === FameState.Open);
    this.prize.show(fame);
    // Only the step from claimable to claimed, seen by this very row, sends the prize away. A deed
    // that was claimed earlier is just drawn.
    if (state === FameState.Claimed && was === FameState.Claimable) this.prize.leave(fame);
  }

  private claim(button: Button): void {
    // The record is taken before the request, so the answer marks the right one even if the row
    // shows another deed by then.
    const { info } = this.dataSource!;
    ask(button, MsgId.C2S_622, { str: info.id }, () => {
      info.state = FameState.Claimed;
      HofManager.getInstance().updateHofData(0, info);
    });
  }
}
