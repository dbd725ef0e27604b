/*
 * Shows the stable with the player's mounts, its level, its bonuses and the price of the next
 * level. Everything on the page is derived from MountManager in one draw, which runs on load,
 * after events that can change the result, and after a successful upgrade. While the level is
 * unknown, the upgrade button stays disabled.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { PaidStep } from '../../items/widgets/paid-step';
import { pricesOfAmounts } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { swell } from '../../ui/kit/animations';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { priceOfStep } from '../steps';
import { missingLevelText } from '../widgets/missing-level-text';
import { Herd } from './herd';
import { MountManager } from './mount-manager';
import { sortedMountExhibits, stableBonuses, stableRow, stableTriggers } from './mounts';

/** Page with the stable, where all mounts live. Its level makes all characters of the account stronger. */
export class StableView extends MyComponent {
  private readonly theatre = make(Theatre, { mood: 2, tall: 262, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly herd = new Herd(this.theatre);
  private readonly vacancy = make(Label, {
    look: 'nameTag',
    color: textColor.ink.text,
    align: 'center',
    text: 'No mounts yet',
    style: { position: 'absolute', left: 0, right: 0, top: '62%' },
  });
  private readonly plaque = make(Plaque, { text: 'Stable' });
  private readonly bonuses = new Bonuses();
  private readonly foot = make(PaidStep, {
    text: 'Upgrade',
    onStep: () => this.requestUpgrade(),
  });

  view = () => [
    <Column grow={1}>{[this.theatre, this.vacancy, this.plaque]}</Column>,
    this.bonuses,
    <Label look="caption" color={textColor.vellum.muted} align="center" text="Server-shared stable bonus" />,
    this.foot,
  ];

  override onLoad(): void {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 12 };
    this.foot.button.name = 'button_upgrade';
    this.foot.button.children = make(RedPointComp, { redPointIdList: [RedPointId.majiuUpgrade] });
    // The attributes given here replace those of stableTriggers rather than adding to them, so
    // net_lv has to be listed again next to net_mountId.
    const redraw = drawnBy(this, () => this.draw(), {
      ...stableTriggers,
      attributes: [NET_ATT.net_lv, NET_ATT.net_mountId],
    });
    this.on.addEvent(EventType.MOUNT_NEW_UPDATE, redraw);
    // The triggers only report changes, so the first picture has to be drawn here.
    this.draw();
  }

  private draw(): void {
    const { mountCfgData: all, stableLv } = MountManager.getInstance();
    // The first sort puts the displayed mount ahead, the second orders by quality alone. As
    // sorting is stable, the first order survives only among equals: an owned mount of quality 3
    // comes before the displayed one of quality 2, but after a displayed one of quality 3.
    const own = sortedMountExhibits(all.filter(({ isHave }) => isHave)).sort((a, b) => b.quality - a.quality);
    this.herd.show(own.map(({ mount }) => mount.resId));
    this.vacancy.visible = !own.length;
    this.plaque.note = stableLv === undefined ? '' : `Lv ${stableLv}`;
    this.plaque.facts = [{ icon: 'mounts', text: `Mounts: ${own.length}/${all.length}` }];
    this.bonuses.list = stableBonuses();
    // The price of the next level isn't known yet.
    if (stableLv === undefined) {
      // An unknown level counts as 0 in stableRow, so going on would offer the price of level 1 to
      // a player whose stable may be far higher.
      this.foot.disableStep('', () => {});
      return;
    }
    // The row after the current level: at level 3 this is the row of level 4. It is undefined when
    // the table has no further level, and costs and lacks are then undefined too.
    const next = stableRow(1);
    this.foot.step = {
      goal: `Lv ${next?.lv}`,
      costs: next && pricesOfAmounts(priceOfStep(next)),
      lacks: next && missingLevelText(next.playerLv),
    };
  }

  /**
   * Doesn't raise the level itself. The handler of S2C_681 stores it in the manager, and draw
   * reads it from there.
   */
  private requestUpgrade(): void {
    sendRequest(this.foot.button, MsgId.C2S_681, {}, () => {
      // Redraws at once, so that the player can't tap a price that was just paid.
      this.draw();
      // Comes after the redraw, so that the plaque already has its current text when it swells.
      swell(this.plaque.node);
    });
  }
}
