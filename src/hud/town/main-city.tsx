/*
 * Shows the town with a row of event buttons over it, and decides for each house whether it is
 * open or what its plate says instead. The locks are computed when the town has created its
 * houses, and again whenever a system opens or closes or the player's level changes. The
 * characters' figures are handed to the town in `view`, since it sorts them among the houses once
 * the pictures arrive.
 */
import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { type AccountRole, GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { topInset } from '../../core/safe-area';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { canOpenFeature } from '../../ui/dialogs/features';
import { Box } from '../../ui/kit/box';
import { EventButtons } from '../../ui/main-screen/event-buttons';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { unlockTable } from '../unlocking/unlock-table';
import { hasTownEvents } from './events';
import { characterPositions } from './houses';
import { Town } from './town';

const BUTTONS_TOP = 14;

/** View of the town, where each house opens a feature of the game. */
export class MainCity extends BaseView {
  /**
   * The list of houses is empty until the pictures have loaded, so an earlier call locks nothing;
   * this one sets the first state.
   */
  private readonly town = make(Town, { onArrive: () => this.initCitySystems() });
  /**
   * The town looks up a position for each figure by index, so there must not be more figures than
   * positions.
   */
  private readonly people = GlobalConfig.selectedRoleList.slice(0, characterPositions.length).map((role) => ({
    role,
    figure: new UserModelComp(),
  }));
  private readonly btnActivity = make(Box, {
    name: 'btnActivity',
    style: { position: 'absolute', right: 12, top: BUTTONS_TOP, width: 560, justifyContent: 'flex-end' },
    children: new EventButtons(),
  });

  view = () => {
    this.town.characterFigures = this.people.map(({ figure }) => figure);
    return [this.town, this.btnActivity];
  };

  override onLoad(): void {
    for (const event of [EventType.SYSTEM_OPEN, EventType.SYSTEM_CLOSE, EventType.ROLE_ATTR_LEVEL_CHANGE])
      this.on.addEvent(event, () => this.initCitySystems());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, this.showEvents, this);
    this.showEvents();
  }

  override refresh(): void {
    for (const { figure, role } of this.people) showFigure(figure, role);
  }

  /** Extends the town behind the notch. */
  onResize(): void {
    this.town.style = { marginTop: -topInset() };
  }

  override lateUpdate(): void {
    const { visible, node } = this.btnActivity;
    // The town starts above the safe area, so the inset is added back to keep signposts below the
    // buttons. With an inset of 40 and buttons 80 high this gives 40 + 14 + 80 + 14 = 148, and 54
    // without buttons.
    this.town.clearance = topInset() + BUTTONS_TOP + (visible && node.height ? node.height + BUTTONS_TOP : 0);
  }

  private showEvents(): void {
    this.btnActivity.visible = hasTownEvents();
  }

  private initCitySystems(): void {
    for (const house of this.town.houses) house.locked = whyLocked(house.plan.system);
  }
}

/** Returns how to unlock a feature of the town. Empty: it is open. */
function whyLocked(system: string): string {
  if (canOpenFeature(system)) return '';
  // A system can be open although the game has no way to open its feature yet; this has to be
  // tested before the level.
  if (services.isOpenById(system)) return 'Soon';
  const { openPars = [], desc = '' } = unlockTable.get(system) ?? {};
  const level = openPars[0] ?? 0;
  // With `openPars` of [16], a player at level 9 reads "Lv 16"; from level 16 on, the description
  // from the table is shown.
  return level > GlobalData.playerData.level ? `Lv ${level}` : desc;
}

function showFigure(
  figure: UserModelComp,
  { id, race, vocation, piFuId: pifuId, items: equipList }: AccountRole,
): void {
  // The player's own character may have changed clothes since the login.
  if (id === GlobalData.selfId) figure.showPlayer();
  else figure.showPlayer({ playerMsg: { race, vocation, pifuId }, equipList, currEquipUse: ItemIndex.bodyEquip1 });
}
