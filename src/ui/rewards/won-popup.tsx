import type { Child, Component } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { appear } from '../kit/appear';
import { Column } from '../kit/box';
import { Popup, TapToClose } from '../kit/frame';
import { MsgBoard } from '../messages/msg-board';
import { UISpineComp } from '../model/ui-spine-comp';
import type { ItemCell } from '../services';

/** Seconds between two cells that appear, and the longest that one waits. */
const NEXT = 0.04;
const LONGEST = 0.8;

/** A popup below a star that rises: something was won. A tap beside it closes it, and needs no cross. */
export class WonPopup extends Column {
  private readonly banner = make(UISpineComp, { style: { width: 638, height: 210, marginBottom: -12 } });
  private readonly popup = new Popup();

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    this.append([
      this.banner,
      this.popup,
      // It may lie over the words of another dialog.
      <Column style={{ marginTop: 20 }}>
        <TapToClose />
      </Column>,
    ]);
  }

  set title(title: string) {
    this.popup.title = title;
  }

  set pageStyle(style: Style) {
    this.popup.pageStyle = style;
  }

  override set children(children: Child) {
    this.popup.children = children;
  }

  celebrate(): void {
    const { banner } = this;
    // All of it stands here: lines that tell of it one by one would only hide the buttons.
    MsgBoard.instance?.forgetGains();
    const stay = () => banner.playAni2('animation01', -1);
    banner.play('other/gongxihuode', '', () => banner.playAni2('animation', 0, stay), 'default', false);
  }
}

/** What has yet to appear. */
const waiting = new Set<() => void>();
// Nobody has to wait for them: a touch shows them all.
touches.on('press', () => {
  for (const show of waiting) show();
});

export function comeLater(view: Component, seconds: number, onShow?: () => void): void {
  view.node.alpha = 0;
  const show = () => {
    stop();
    waiting.delete(show);
    if (!view.isValid) return;
    appear(view.node, 'gain');
    onShow?.();
  };
  const stop = view.scheduleOnce(show, seconds);
  waiting.add(show);
}

/** Those that come together appear one after the other. */
export const comeInTurn = (cell: ItemCell, index: number): void => comeLater(cell, Math.min(index * NEXT, LONGEST));
