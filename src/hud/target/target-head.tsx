import { BuffTiles } from '../../combat/buffs/buff-tiles';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MyComponent } from '../../core/start/my-component';
import { SingletonManager } from '../../core/start/singleton';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { uiServices } from '../../ui/services';
import { zoneTable } from '../../world/maps/map-tables';
import { PlayerControl } from '../../world/player/player-control';
import { targetInfo } from '../../world/things/target-info';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import '../../combat/injuries';
import { bossBarAt, guildBossTable } from './guild-boss';
import { LordPlate } from './lord-plate';
import { TargetPlate } from './target-plate';

/** Types of maps: with a guild boss, and with a boss whose health the server sends separately. */
const GUILD_BOSS_MAP = 5;
const REPORTED_BOSS_MAP = 7;
/** Seconds for which a change of health stays visible before another target takes its place. */
const HEALTH_CHANGE_SECONDS = 0.6;
/** Seconds for which the plate of a boss stays after its last cast, for a player who has only stepped aside. */
const BOSS_PLATE_STAY_SECONDS = 2.5;

/** Height of a boss with headgear, as a multiple of the model's height. */
const HEADGEAR_HEIGHT_FACTOR = 1.2;

/** Positions of the buffs below each plate. */
const BUFFS_BELOW_PLATE: Style = { position: 'absolute', left: 6, top: 88, width: 216 };
const BUFFS_BELOW_BOSS_PLATE: Style = { position: 'absolute', width: 440 };
/**
 * Positions of a boss's plate: beside the folded quests, with found items below. In dungeons there are no quests, but a
 * clock.
 */
const stylesBesideQuests = { plate: { left: -276, top: 178, width: 568 }, buffs: { left: -4, top: 320, width: 290 } };
const stylesInDungeon = { plate: { left: -346, top: 126, width: 572 }, buffs: { left: -236, top: 268 } };

/** Plate of the player's target, with its health and buffs. */
export class TargetHeadView extends MyComponent {
  static instance?: TargetHeadView;
  private readonly plate = new TargetPlate();
  private readonly lord = make(LordPlate, { style: { position: 'absolute' } });
  private readonly buffs = make(BuffTiles, { name: 'listBuff' });
  private thing?: Thing;
  /** Id of the target that follows when the last hit has been seen. Empty: none. `undefined`: the current one stays. */
  private next?: string;
  private secondsToChange = 0;

  override view = () => {
    return [this.plate, this.lord, this.buffs];
  };

  /** Whether the plate of a boss is visible. */
  get isBossPlateShown(): boolean {
    return this.node.isShown && this.lord.visible;
  }

  /** Pixels of the map by which the plate of a boss covers the boss's head. */
  get coveredBossPixels(): number | undefined {
    const { thing, lord } = this;
    if (!this.isBossPlateShown || !thing?.isValid) return undefined;
    const { y } = thing.node.parentNode!.toLocal({ x: 0, y: lord.node.height }, lord.node);
    return y - (thing.node.y - thing.getModelHeight() * HEADGEAR_HEIGHT_FACTOR * thing.scale);
  }

  override onLoad(): void {
    TargetHeadView.instance = this;
    // A button may lie behind the plate.
    this.lord.node.blocksTouch = true;
    this.visible = false;
    this.on.addEvent(EventType.VIEW_TARGET_CHANGE, (target) => this.refresh(target?.targetId));
    this.on.addEvent(EventType.THING_HP_CHANGE, (id) => id === this.thing?.id && this.showHealth());
    this.on.addEvent(EventType.THING_INJURY, (id, health, delay) => this.onInjury(id, health, delay));
    this.on.addEvent(EventType.THING_DEAD, (id) => id === this.thing?.id && this.refresh());
    this.on.addEvent(EventType.OTHER_NAME_CHANGED, ({ id }) => id === this.thing?.id && this.showTargetInfo());
    this.on.handleMessage(MsgId.S2C_277, (body) => {
      this.lord.boxesLeft = body.surplusBoxNum;
    });
    this.on.handleMessage(MsgId.S2C_752, (body) => {
      this.shownPlate.health.part = body.hpRate / 100;
    });
    this.refresh(GlobalData.playerData.targetId ?? undefined);
  }

  override update(seconds: number): void {
    this.secondsToChange -= seconds;
    const { thing } = this;
    const isSinging = this.lord.visible && this.lord.showCast(thing?.cast.progress);
    if (isSinging && this.next === '') this.secondsToChange = BOSS_PLATE_STAY_SECONDS;
    if (this.next === undefined) {
      if (!thing?.isValid) this.setTarget('');
    } else if (this.secondsToChange <= 0) this.setTarget(this.next);
  }

  /** Clears the target: an enemy whose plate isn't visible must not be the target. */
  override onDisable(): void {
    const { thing } = this;
    this.thing = this.next = undefined;
    this.visible = false;
    if (thing && thing.id === GlobalData.playerData.targetId) SingletonManager.find(PlayerControl)?.clearTarget();
  }

  /**
   * Shows the target that the player has chosen, or none. One that was just defeated stays until its health bar is
   * empty.
   */
  refresh(targetId = ''): void {
    const { thing } = this;
    if (!thing?.isDead()) {
      if (thing && thing.id === targetId) this.next = undefined;
      else if (thing && !targetId && this.lord.visible) {
        this.next = '';
        this.secondsToChange = BOSS_PLATE_STAY_SECONDS;
      } else this.setTarget(targetId);
      return;
    }
    if (this.next === undefined && this.secondsToChange <= 0) {
      this.shownPlate.health.runTo(0);
      this.secondsToChange = HEALTH_CHANGE_SECONDS;
    }
    this.next = targetId;
  }

  private get shownPlate(): TargetPlate | LordPlate {
    return this.lord.visible ? this.lord : this.plate;
  }

  private setTarget(targetId: string): void {
    const thing = targetId ? ThingManager.instance.getThing(targetId) : undefined;
    if (!thing || thing.isDead()) {
      this.visible = false;
      return;
    }
    this.next = undefined;
    this.thing = thing;
    this.visible = true;
    this.secondsToChange = 0;
    this.showTargetInfo();
    this.showHealth(true);
  }

  private showTargetInfo(): void {
    const look = targetInfo(this.thing!.getData());
    const isLord = look.rank === 'lord';
    this.lord.visible = isLord;
    const seat = GameUtils.isInstanceMap() ? stylesInDungeon : stylesBesideQuests;
    this.lord.style = seat.plate;
    this.plate.visible = !isLord;
    this.shownPlate.look = look;
    this.plate.onTap = look.rank === 'player' ? () => this.openMenu() : undefined;
    this.buffs.maxTiles = isLord ? 8 : 4;
    this.buffs.owner = this.thing!.id;
    this.buffs.style = isLord ? { ...BUFFS_BELOW_BOSS_PLATE, ...seat.buffs } : BUFFS_BELOW_PLATE;
  }

  private openMenu(): void {
    const bag = this.thing!.getData();
    uiServices.openPlayerMenu(
      {
        id: this.thing!.id,
        name: bag.getString(NET_ATT.net_name),
        serverId: bag.getString(NET_ATT.net_serverid),
        lv: bag.getNumber(NET_ATT.net_lv),
        vocation: bag.getNumber(NET_ATT.net_job),
        race: bag.getNumber(NET_ATT.net_race),
        touxiangId: bag.getString(NET_ATT.net_touxiangId),
      },
      { target: this.plate.node },
    );
  }

  /** Called before a hit lands. `delay`: seconds until then. */
  private onInjury(id: string, health: number, delay: number): void {
    const { thing } = this;
    if (!thing || id !== thing.id) return;
    this.secondsToChange = Math.max(this.secondsToChange, delay + HEALTH_CHANGE_SECONDS);
    this.scheduleOnce(() => {
      if (thing === this.thing) this.showHealth(false, health);
    }, delay);
  }

  private showHealth(isNew = false, health = this.thing!.getData().getNumber(NET_ATT.net_currHp)): void {
    const { curMapId } = GlobalData.playerData;
    const special = zoneTable.get(curMapId)?.special;
    const most = this.thing!.getData().getNumber(NET_ATT.net_maxHp);
    const guildBoss = special === GUILD_BOSS_MAP ? guildBossTable.get(curMapId) : undefined;
    const part = most > 0 ? health / most : 0;
    if (this.lord.visible && special === REPORTED_BOSS_MAP) return;
    if (this.lord.visible && guildBoss) this.lord.showBar(bossBarAt(guildBoss, most - health));
    else if (isNew) this.shownPlate.health.part = part;
    else this.shownPlate.health.runTo(part);
  }
}
