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

/** Seconds between two cells that appear, and the maximum delay of a cell. */
const CELL_INTERVAL_SECONDS = 0.04;
const MAX_DELAY_SECONDS = 0.8;

/** Popup below a rising star, for something that was won. Closes on a tap outside, so it has no close button. */
export class WonPopup extends Column {
  private readonly banner = make(UISpineComp, { style: { width: 638, height: 210, marginBottom: -12 } });
  private readonly popup = new Popup();

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    this.append([
      this.banner,
      this.popup,
      // Has a background, as it may lie over the texts of another dialog.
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
    // The popup shows all gains: messages about single ones would only hide the buttons.
    MsgBoard.instance?.clearGains();
    const stay = () => banner.playAni2('animation01', -1);
    banner.play('other/gongxihuode', '', () => banner.playAni2('animation', 0, stay), 'default', false);
  }
}

/** Functions that show the components which haven't appeared yet. */
const pendingShows = new Set<() => void>();
// A touch shows all of them at once, so that nobody has to wait.
touches.on('press', () => {
  for (const show of pendingShows) show();
});

export function showLater(view: Component, seconds: number, onShow?: () => void): void {
  view.node.alpha = 0;
  const show = () => {
    stop();
    pendingShows.delete(show);
    if (!view.isValid) return;
    appear(view.node, 'gain');
    onShow?.();
  };
  const stop = view.scheduleOnce(show, seconds);
  pendingShows.add(show);
}

/** Shows the cells of a list one after the other. */
export const showInTurn = (cell: ItemCell, index: number): void =>
  showLater(cell, Math.min(index * CELL_INTERVAL_SECONDS, MAX_DELAY_SECONDS));
