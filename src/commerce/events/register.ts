/*
 * Connects every event with the rest of the game: its start, its queries to the server, its
 * dialogs, its button in town and its red dots. One loop over `allFeasts` does this from the
 * description of each event, so a new entry there needs no code here unless it has a dialog of its
 * own. What is registered are mostly functions that fetch the manager when they are called. At the
 * end, the event dungeon and a summary of the state are offered to other code.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { dungeonServices } from '../../dungeon/services';
import { gameState } from '../../engine/game-state';
import { inquiries } from '../../net/inquiries';
import type { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { eventPicture } from '../../ui/main-screen/event-buttons';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { NewYearBuyCount } from './buy-count';
import { veterans } from './cycle/veterans';
import { XunHuanDlg } from './cycle/xun-huan-dlg';
import { SpringRedDlg } from './envelope/spring-red-dlg';
import { allDotsOf, type Feast } from './feast';
import { FeastDlg } from './feast-dlg';
import { allFeasts, feasts } from './feasts';
import { knownManagerOf, managerOf } from './managers';
import { homecoming } from './returning/homecoming';
import { ReturnActivityDlg } from './returning/return-activity-dlg';

/**
 * Adds these events to the shared type, with the arguments that each one carries. An empty list
 * means that the event is sent without any.
 */
declare module '../../core/events/event-center' {
  interface EventArgs {
    SPRING_EXCHANGE_REFRESH: [];
    HALFYEAR_EXCHANGE_REFRESH: [];
    /** Sent when a draw begins or ends during which the player can't leave the page. */
    LABOUR_DAY_AWARD: [isBusy: boolean];
    /** Sent when an event whose dates differ from player to player has begun or ended. */
    XINSHOU_ACTSTATE: [];
  }
}

dialogs.add(DialogName.NewYearBuyCount, () => new NewYearBuyCount());

/** Events whose dialog isn't a `FeastDlg`. */
const customDialogs = new Map<Feast, () => BaseDialog<number>>([
  [homecoming, () => new ReturnActivityDlg()],
  [veterans, () => new XunHuanDlg()],
]);

for (const feast of allFeasts) {
  const { hub, system, check, start, envelope, shared, button } = feast;
  // A function and not a value, so that registering an event doesn't fetch its manager yet.
  const manager = () => managerOf(feast);
  // `start` comes after the spread and therefore replaces a property of the same name in the
  // description.
  startup.add(check, { ...start, start: manager });
  inquiries.add(check, {
    gate: system,
    on: [EventType.DAY_UPDATE],
    shownIn: [hub],
    until: () => manager().until,
    ask: () => manager().requestUpdate(),
  });
  // An event without an entry in `customDialogs` gets the common dialog. The choice is made when
  // the dialog is created.
  dialogs.add(hub, () => customDialogs.get(feast)?.() ?? new FeastDlg(feast));
  if (envelope) dialogs.add(envelope.view, () => new SpringRedDlg(envelope.open));
  const group = RedPointId[feast.group];
  if (system) featureDots.add(system, [group]);
  if (button)
    mainButtons.add(button.name, {
      order: 340,
      place: 'town',
      icon: eventPicture(button.name),
      text: button.text,
      dialog: hub,
      dots: [group],
      // The stall can be open while the event itself isn't on, and the button has to stay for it.
      isShown: () => manager().isOn || manager().isStallOpen,
      asks: [EventType.XINSHOU_ACTSTATE],
    });
  redDots.add(check, {
    ids: allDotsOf(feast),
    group,
    gate: system,
    on: [EventType.FEAST_CHANGE, EventType.ITEM_CHANGE, ...(shared ? [shared.lit] : [])],
    // Runs over the same list as `ids`, so each result stands at the position of its dot.
    check: () => allDotsOf(feast).map((dot) => manager().checkRedPoint(dot)),
  });
}

provideServices(dungeonServices, {
  // If several events have a dungeon, the first one in the order of `feasts` wins. Without any,
  // the result is undefined.
  eventDungeon: () => feasts.map((feast) => managerOf(feast).getActFuBen()).find((dungeon) => dungeon),
});

gameState.set('feasts', () =>
  Object.fromEntries(
    feasts.flatMap((feast) => {
      // Events without a known manager are left out of the state instead of being reported as off.
      const known = knownManagerOf(feast);
      if (!known) return [];
      const lit = allDotsOf(feast).filter((dot) => known.checkRedPoint(dot));
      return [[feast.name, { isOn: known.isOn, isStallOpen: known.isStallOpen, lit }]];
    }),
  ),
);
