import { EventType } from '../../core/events/event-type';
import { answer } from '../../core/questions';
import { startup } from '../../core/start/main-manager';
import { dungeonServices } from '../../dungeon/services';
import { gameState } from '../../engine/game-state';
import type { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { functionDots } from '../../ui/dialogs/functions';
import { eventPicture } from '../../ui/main-screen/event-buttons';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { BeastView } from './beast/beast-view';
import { HarmDlg } from './beast/harm-dlg';
import { NewYearBuyCount } from './buy-count';
import { ChainView } from './chain/chain-view';
import { BigPrizeDlg } from './draws/big-prize-dlg';
import { chancesOf } from './draws/board';
import { BoardView } from './draws/board-view';
import { ChancesDlg } from './draws/chances-dlg';
import { SpringRedDlg } from './envelope/spring-red-dlg';
import { allDotsOf, type Feast, type FeastTab } from './feast';
import { FeastDlg } from './feast-dlg';
import { feasts } from './feasts';
import { BeltView } from './hunts/belt-view';
import { BoxesView } from './hunts/boxes-view';
import { managerOf } from './managers';
import { ExchangeDlg } from './tabs/exchange-dlg';
import { FestView } from './tabs/fest-view';
import { PackView } from './tabs/pack-view';
import { PassView } from './tabs/pass-view';
import { SpringBuyVitDlg } from './tabs/points-dlg';
import { SignView } from './tabs/sign-view';
import { StallView } from './tabs/stall-view';

declare module '../../core/events/event-center' {
  interface EventArgs {
    SPRING_EXCHANGE_REFRESH: [];
    HALFYEAR_EXCHANGE_REFRESH: [];
    /** Something is drawn that nobody can leave. */
    LABOUR_DAY_AWARD: [isBusy: boolean];
    /** A feast that has a clock of its own for each player has begun or ended. */
    XINSHOU_ACTSTATE: [];
  }
}

function makeTab(feast: Feast, tab: FeastTab): BaseView | undefined {
  switch (tab.kind) {
    case 'sign':
      return new SignView(feast, tab);
    case 'packs':
      return new PackView(feast, tab);
    case 'chain':
      return new ChainView(feast, tab);
    case 'fest':
      return new FestView(feast, tab);
    case 'pass':
      return new PassView(feast, tab);
    case 'stall':
      return new StallView(feast, tab);
    case 'boxes':
      return new BoxesView(feast, tab);
    case 'belt':
      return new BeltView(feast, tab);
    case 'board':
      return new BoardView(feast, tab);
    case 'beast':
      return new BeastView(feast, tab);
  }
}

dialogs.add(DialogName.SpringBuyVitDlg, () => new SpringBuyVitDlg());
dialogs.add(DialogName.NewYearBuyCount, () => new NewYearBuyCount());

for (const feast of feasts) {
  const { hub, system, check, start, tabs, envelope, shared, button } = feast;
  const manager = () => managerOf(feast);
  startup.add(check, { ...start, start: manager });
  startup.add(`${check} states`, { on: 'MAINUI_INIT_FINISH', step: start.step + 1, start: () => manager().initData() });
  dialogs.add(hub, () => new FeastDlg(feast));
  if (envelope) dialogs.add(envelope.view, () => new SpringRedDlg(envelope.open));
  for (const tab of tabs) {
    dialogs.add(tab.view, () => makeTab(feast, tab)!);
    if (tab.kind === 'stall' && !tab.counter) dialogs.add(tab.buy, () => new ExchangeDlg(feast));
    if (tab.kind === 'beast') dialogs.add(tab.list, () => new HarmDlg(feast, tab));
    if (tab.kind === 'board') {
      dialogs.add(tab.choice, () => new BigPrizeDlg(feast, tab));
      if (tab.odds) dialogs.add(tab.odds, () => new ChancesDlg(() => chancesOf(tab, managerOf(feast).boardInfo)));
    }
  }
  const group = RedPointId[feast.group];
  if (system) functionDots.add(system, [group]);
  if (button)
    mainButtons.add(button.name, {
      order: 340,
      place: 'town',
      icon: eventPicture(button.name),
      text: button.text,
      dialog: hub,
      dots: [group],
      isShown: () => manager().isOn || manager().isStallOpen,
      asks: [EventType.XINSHOU_ACTSTATE],
    });
  redDots.add(check, {
    ids: allDotsOf(feast),
    group,
    gate: system,
    on: [EventType.FEAST_CHANGE, EventType.ITEM_CHANGE, ...(shared ? [shared.lit] : [])],
    check: () => allDotsOf(feast).map((dot) => manager().checkRedPoint(dot)),
  });
}

answer(dungeonServices, {
  eventDungeon: () => feasts.map((feast) => managerOf(feast).getActFuBen()).find((dungeon) => dungeon),
});

gameState.set('feasts', () =>
  Object.fromEntries(
    feasts.map((feast) => {
      const { isOn, isStallOpen } = managerOf(feast);
      const lit = allDotsOf(feast).filter((dot) => managerOf(feast).checkRedPoint(dot));
      return [feast.name, { isOn, isStallOpen, lit }];
    }),
  ),
);
