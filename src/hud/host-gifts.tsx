/*
 * Shows a column of buttons for gifts, built once per component from `giftButtons`. They start
 * hidden, and the answer of `isShown()` decides whether a button appears. Loading the component
 * and two update events both run the same check again on the existing buttons.
 */
import { EventType } from '../core/events/event-type';
import { MyComponent } from '../core/start/my-component';
import type { Component } from '../engine/component';
import { type GiftButton, giftButtons } from '../login/activities/gift-buttons';
import { Column } from '../ui/kit/box';
import { EdgeButton } from '../ui/kit/edge-button';
import { RedPointComp } from '../ui/red-dots/red-point-comp';

interface Entry {
  gift: GiftButton;
  button: Component;
  dot: RedPointComp;
}

/** Leads to what the host gives to players. */
export class HostGifts extends MyComponent {
  private readonly entries = giftButtons.map(makeEntry);

  override view = () => <Column gap={14}>{this.entries.map(({ button }) => button)}</Column>;

  override onLoad(): void {
    const { ALIPAYACTIVITIES_UPDATE, DXACTIVITIES_UPDATE } = EventType;
    for (const event of [ALIPAYACTIVITIES_UPDATE, DXACTIVITIES_UPDATE]) this.on.addEvent(event, this.show, this);
    this.show();
  }

  private show(): void {
    // The checks run side by side, so a slow answer doesn't hold up the other buttons.
    for (const entry of this.entries) void showEntry(entry);
  }
}

function makeEntry(gift: GiftButton): Entry {
  const dot = new RedPointComp();
  const button = <EdgeButton {...gift}>{dot}</EdgeButton>;
  button.visible = false;
  return { gift, button, dot };
}

async function showEntry({ gift, button, dot }: Entry): Promise<void> {
  const isShown = await gift.isShown();
  // The button may have been destroyed during the wait.
  if (!button.isValid) return;
  button.visible = isShown;
  // A function is asked for the dot's state anew at this point, so its dot changes with the next
  // check. Otherwise `gift.dot` is an id that the dot follows.
  if (typeof gift.dot === 'function') dot.forcedShow(gift.dot());
  else dot.redPointIdList = [gift.dot];
}
