import { ActionType } from '../../core/constants/action-type';
import { DIR } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { MyComponent } from '../../core/start/my-component';
import { Fading } from '../../engine/skeleton/fading';
import { SpineComponent } from '../../ui/model/spine-component';
import { Weapons } from '../../ui/model/weapons';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { showWeapons } from '../../world/things/show-weapons';
import type { Thing } from '../../world/things/thing';
import type { ThingSet } from '../../world/things/thing-set';

/** Pixels between two ghosts while the entity walks. */
const GHOST_SPACING = 8;
/** Milliseconds by which each ghost acts later than the one before. */
const GHOST_DELAY_MS = 70;
const GHOST_OPACITY = 200;
const GHOST_OPACITY_STEP = 50;

/** Pale copy of an entity that repeats its actions a little later. */
export class MovingGhost extends MyComponent {
  private _netData!: NetData;
  private _role?: Thing;
  private _idx = 0;
  private _dir = 0;
  private spineComp!: SpineComponent;
  private weapons!: Weapons;
  private home!: ThingSet;

  /** `index`: 0 is the ghost nearest to the entity. */
  init(bag: NetData, index: number, home: ThingSet): void {
    this._netData = bag;
    this._idx = index;
    this.home = home;
    this._role = home.getThing(this._thingId);
    this.spineComp = SpineComponent.create(this.node);
    this.weapons = new Weapons(this.spineComp);
    this.notifyTurnDir(bag.getNumber(NET_ATT.net_dir) || DIR.DIR_RIGHT);
    new Fading(this.node, this._role?.fading.area).opacity = GHOST_OPACITY - GHOST_OPACITY_STEP * (index + 1);
    this.updateSkin();
    this.updatePosition();
    // The events are about entities in the world. A fighter in an arena may have a double there.
    if (home.isArena) return;
    this.on.addEvent(EventType.SKIN_CHANGED, (id) => id === this._thingId && this.updateSkin());
    this.on.addEvent(EventType.WEAPON_CHANGED, (id) => id === this._thingId && this.onWeaponChanged());
    this.on.addEvent(EventType.THING_DEAD, (id) => id === this._thingId && this.destroy());
  }

  override lateUpdate(): void {
    this.updatePosition();
  }

  override onDestroy(): void {
    this.weapons?.release();
  }

  notifyUseSkill(action: string, dir: number, index: number): void {
    if (!action) MyLog.error('MovingGhost --- notifyUserSkill aniamte is null');
    this.scheduleOnce(() => this.playAction(action, dir), (GHOST_DELAY_MS * (index + 1)) / 1000);
  }

  notifyTurnDir(dir: number): void {
    if (dir === this._dir) return;
    this._dir = dir;
    if (dir === DIR.DIR_UP || dir === DIR.DIR_DOWN) return;
    const { scale } = this.spineComp.node;
    scale.x = Math.abs(scale.x) * (ThingUtils.getLOrRByDir(dir) === DIR.DIR_LEFT ? -1 : 1);
  }

  private get _thingId(): string {
    return this._netData.getString(NET_ATT.net_id);
  }

  private playAction(action: string, dir: number): void {
    this.notifyTurnDir(dir);
    this.spineComp.setLoop(0);
    this.spineComp.playAni(action, dir);
  }

  private updateSkin(): void {
    const [, name = ''] = this._netData.getString(NET_ATT.net_resData).split('/');
    const first = this.spineComp.action || this._role?.actionType || ActionType.STAND;
    this.spineComp.updateModel(`effect/${name}_yc`, 'default', () => this.onWeaponChanged(), first);
  }

  private onWeaponChanged(): void {
    if (this._role?.isValid && !this._role.isDead() && this.spineComp.skeleton.data)
      showWeapons(this.weapons, this._netData);
  }

  /** Moves the ghost to the entity, or behind it as long as the entity walks. */
  private updatePosition(): void {
    const { node, _role: role } = this;
    if (!role?.isValid) return;
    const side = role.dir === DIR.DIR_RIGHT ? -1 : role.dir === DIR.DIR_LEFT ? 1 : 0;
    const behind = role.actionType === ActionType.WALK ? GHOST_SPACING * (this._idx + 1) * side : 0;
    const { x, y, scale, visible, culled } = role.node;
    node.position.set(x + behind, y);
    node.scale.copyFrom(scale);
    node.culled = culled;
    // The ghost hides only its model: a hidden node would never update again.
    this.spineComp.visible = visible;
    this.notifyTurnDir(role.LoRDir);
    this.home.scene.thingNode.setOrder(node, y - this._idx - 1);
  }
}
