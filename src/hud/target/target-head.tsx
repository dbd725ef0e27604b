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
import { lookOf } from '../../world/things/look';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import '../../combat/injuries';
import { bossBarAt, guildBossTable } from './guild-boss';
import { LordPlate } from './lord-plate';
import { TargetPlate } from './target-plate';

/** What is special about a map: a guild fights its boss there, or the server tells how a boss is doing. */
const GUILD_BOSS = 5;
const TOLD_BOSS = 7;
/** Seconds in which a bar runs and is looked at, before somebody else takes its place. */
const LAST_LOOK = 0.6;
/** And those in which a lord who casts no more is still watched by whoever has stepped aside. */
const WATCHED = 2.5;

/** With what lords wear on their heads they are so many times as high as their models. */
const HAT = 1.2;

/** Where what lasts on him is told. */
const BELOW_PLATE: Style = { position: 'absolute', left: 6, top: 88, width: 216 };
const BELOW_LORD: Style = { position: 'absolute', width: 440 };
/** A lord's plate stands beside the folded quests, with finds below them. In dungeons there are none, but a clock. */
const besideQuests = { plate: { left: -276, top: 178, width: 568 }, buffs: { left: -4, top: 320, width: 290 } };
const alone = { plate: { left: -346, top: 126, width: 572 }, buffs: { left: -236, top: 268 } };

/** How the player's target is doing. */
export class TargetHeadView extends MyComponent {
  static instance?: TargetHeadView;
  private readonly plate = new TargetPlate();
  private readonly lord = make(LordPlate, { style: { position: 'absolute' } });
  private readonly buffs = make(BuffTiles, { name: 'listBuff' });
  private thing?: Thing;
  /** Who takes the place as soon as the last blow has been seen; "": nobody. */
  private next?: string;
  private rest = 0;

  override view = () => {
    return [this.plate, this.lord, this.buffs];
  };

  /** The plate of a boss is there, as long as anybody looks at it. */
  get hasLord(): boolean {
    return this.node.isShown && this.lord.visible;
  }

  /** How far his plate reaches over the head of a lord, in pixels of the map. */
  get hiddenOfLord(): number | undefined {
    const { thing, lord } = this;
    if (!this.hasLord || !thing?.isValid) return undefined;
    const { y } = thing.node.parentNode!.toLocal({ x: 0, y: lord.node.height }, lord.node);
    return y - (thing.node.y - thing.getModelHeight() * HAT * thing.scale);
  }

  override onLoad(): void {
    TargetHeadView.instance = this;
    // A button may lie behind it.
    this.lord.node.blocksTouch = true;
    this.visible = false;
    this.on.addEvent(EventType.VIEW_TARGET_CHANGE, (target) => this.refresh(target?.targetId));
    this.on.addEvent(EventType.THING_HP_CHANGE, (id) => id === this.thing?.id && this.showHealth());
    this.on.addEvent(EventType.THING_INJURY, (id, health, delay) => this.onInjury(id, health, delay));
    this.on.addEvent(EventType.THING_DEAD, (id) => id === this.thing?.id && this.refresh());
    this.on.addEvent(EventType.OTHER_NAME_CHANGED, ({ id }) => id === this.thing?.id && this.showLook());
    this.on.hear(MsgId.S2C_277, (body) => {
      this.lord.boxesLeft = body.surplusBoxNum;
    });
    this.on.hear(MsgId.S2C_752, (body) => {
      this.shown.health.part = body.hpRate / 100;
    });
    this.refresh(GlobalData.playerData.targetId ?? undefined);
  }

  override update(seconds: number): void {
    this.rest -= seconds;
    const { thing } = this;
    const isSinging = this.lord.visible && this.lord.showSong(thing?.cast.song);
    if (isSinging && this.next === '') this.rest = WATCHED;
    if (this.next === undefined) {
      if (!thing?.isValid) this.change('');
    } else if (this.rest <= 0) this.change(this.next);
  }

  /** Whoever isn't shown any more isn't the target either. */
  override onDisable(): void {
    const { thing } = this;
    this.thing = this.next = undefined;
    this.visible = false;
    if (thing && thing.id === GlobalData.playerData.targetId) SingletonManager.find(PlayerControl)?.clearTarget();
  }

  /** Shows whom the player has chosen, or nobody. Who has just been defeated is seen to his end first. */
  refresh(targetId = ''): void {
    const { thing } = this;
    if (!thing?.isDead()) {
      if (thing && thing.id === targetId) this.next = undefined;
      else if (thing && !targetId && this.lord.visible) Object.assign(this, { next: '', rest: WATCHED });
      else this.change(targetId);
      return;
    }
    if (this.next === undefined && this.rest <= 0) {
      this.shown.health.runTo(0);
      this.rest = LAST_LOOK;
    }
    this.next = targetId;
  }

  private get shown(): TargetPlate | LordPlate {
    return this.lord.visible ? this.lord : this.plate;
  }

  private change(targetId: string): void {
    const thing = targetId ? ThingManager.instance.getThing(targetId) : undefined;
    if (!thing || thing.isDead()) {
      this.visible = false;
      return;
    }
    this.next = undefined;
    this.thing = thing;
    this.visible = true;
    this.rest = 0;
    this.showLook();
    this.showHealth(true);
  }

  private showLook(): void {
    const look = lookOf(this.thing!.getData());
    const isLord = look.rank === 'lord';
    this.lord.visible = isLord;
    const seat = GameUtils.isInstanceMap() ? alone : besideQuests;
    this.lord.style = seat.plate;
    this.plate.visible = !isLord;
    this.shown.look = look;
    this.plate.onTap = look.rank === 'player' ? () => this.openMenu() : undefined;
    Object.assign(this.buffs, { room: isLord ? 8 : 4, owner: this.thing!.id });
    this.buffs.style = isLord ? { ...BELOW_LORD, ...seat.buffs } : BELOW_PLATE;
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

  /** The blow is known before it lands. */
  private onInjury(id: string, health: number, delay: number): void {
    const { thing } = this;
    if (!thing || id !== thing.id) return;
    this.rest = Math.max(this.rest, delay + LAST_LOOK);
    this.scheduleOnce(() => {
      if (thing === this.thing) this.showHealth(false, health);
    }, delay);
  }

  private showHealth(isNew = false, health = this.thing!.getData().getNumber(NET_ATT.net_currHp)): void {
    const { curMapId } = GlobalData.playerData;
    const special = zoneTable.get(curMapId)?.special;
    const most = this.thing!.getData().getNumber(NET_ATT.net_maxHp);
    const guildBoss = special === GUILD_BOSS ? guildBossTable.get(curMapId) : undefined;
    const part = most > 0 ? health / most : 0;
    if (this.lord.visible && special === TOLD_BOSS) return;
    if (this.lord.visible && guildBoss) this.lord.showBar(bossBarAt(guildBoss, most - health));
    else if (isNew) this.shown.health.part = part;
    else this.shown.health.runTo(part);
  }
}
