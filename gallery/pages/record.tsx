/*
 * Builds the gallery page for the player's record, where buttons send attribute changes as the
 * server would. The labels aren't written by the buttons: a change goes through
 * `PlayerAttrChangeManager` to the record, and the events that follow make `show` read the record
 * again. The clock and the beat counter have no such event, so `update` rewrites them. The page
 * also switches the music, reports a change of map, and shows one picture many times.
 */
import { loginExtension, loginRecord } from '../../sandbox/game/characters/records.ts';
import { DownLoadManager } from '../../src/core/content/down-load-manager';
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { GlobalData } from '../../src/core/record/global-data';
import { NET_ATT } from '../../src/core/record/net-att';
import { NetDataManager } from '../../src/core/record/net-data-manager';
import { PlayerAttrChangeManager } from '../../src/core/record/player-attr-change-manager';
import { SetManager } from '../../src/core/set-manager';
import { MyComponent } from '../../src/core/start/my-component';
import { DateUtils } from '../../src/core/time/date-utils';
import { SvrTimeUtils } from '../../src/core/time/svr-time-utils';
import { TimeManager } from '../../src/core/time/time-manager';
import { make } from '../../src/engine/make';
import { Image } from '../../src/engine/pictures/image';
import { loadScene } from '../../src/engine/scenes';
import { ProgressBar } from '../../src/ui/kit/bar';
import { Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Switch } from '../../src/ui/kit/form';
import { Icon } from '../../src/ui/kit/icon';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { textColor } from '../../src/ui/kit/theme';
import type { Page } from '../page';

/**
 * Number of copies that 'Show' creates, all with the same address.
 */
const ICONS = 20;
const SWORD_PICTURE = 'images/itemicon/moon_sword12.png';

/** Changes an attribute of the player, like a message from the server. */
const pushAttribute = (attribute: keyof typeof NET_ATT, value: string | number): void =>
  PlayerAttrChangeManager.setPlayerAttr({ id: '', attrs: [{ key: NET_ATT[attribute], value: String(value) }] });

/**
 * The text also serves as the name of the component, so two buttons on the page shouldn't share
 * one.
 */
const CommandButton = ({ text, onTap }: { text: string; onTap: () => void }) => (
  <Button name={text} text={text} size="small" onTap={onTap} />
);

/** The player's data as the server changes it, the clocks, the music, and a picture that many components share. */
class RecordPage extends MyComponent {
  private readonly title = make(Label, { name: 'player', look: 'heading' });
  private readonly health = make(ProgressBar, { kind: 'health', text: '' });
  private readonly money = make(Label, { name: 'money', look: 'heavy' });
  /**
   * Shows `playerData.gold`; the coins beside it come from `playerData.money`.
   */
  private readonly diamonds = make(Label, { name: 'diamonds', look: 'heavy' });
  private readonly clock = make(Label, { name: 'clock', color: textColor.vellum.muted });
  private readonly beats = make(Label, { name: 'beats', color: textColor.vellum.muted });
  /**
   * The minimum height keeps the row's place while it has no icons, which are 28 high.
   */
  private readonly icons = make(Row, { gap: 4, style: { minHeight: 32 } });
  private beatCount = 0;

  /**
   * The buttons for gold and level read the record at the tap, so repeated taps add up: 1,000 gold
   * becomes 1,250, then 1,500. The music setting is stored as 1 or 0 and counts as on when nothing
   * is stored.
   */
  view = () => {
    this.style = { flexDirection: 'column', gap: 12 };
    return [
      <Panel style={{ gap: 12 }}>
        <Row justify="space-between">
          {this.title}
          <Row gap={8}>
            <Icon icon="coins" size={36} />
            {this.money}
            <Icon icon="diamonds" size={36} />
            {this.diamonds}
          </Row>
        </Row>
        {this.health}
      </Panel>,
      <Row gap={10}>
        <CommandButton text="+250 gold" onTap={() => pushAttribute('net_money', GlobalData.playerData.money + 250)} />
        <CommandButton text="Level up" onTap={() => pushAttribute('net_lv', GlobalData.playerData.level + 1)} />
        <CommandButton text="Rename" onTap={() => pushAttribute('net_name', 's1.Rowan')} />
      </Row>,
      <Row gap={10}>
        <CommandButton text="Wound" onTap={() => pushAttribute('net_currHp', 620)} />
        <CommandButton text="Die" onTap={() => pushAttribute('net_dead', 1)} />
        <CommandButton text="Revive" onTap={() => pushAttribute('net_dead', 0)} />
      </Row>,
      <Heading text="Time">{this.clock}</Heading>,
      <Row justify="space-between">
        {this.beats}
        <CommandButton text="New main scene" onTap={() => void loadScene('main')} />
      </Row>,
      <Heading text="Music">
        <Switch
          name="music"
          on={SetManager.getGlobalConfig('musicOpen', 1) === 1}
          onChange={(on) => SetManager.setGlobalConfig('musicOpen', Number(on), true)}
        />
      </Heading>,
      <Row gap={10}>
        <CommandButton text="To Marshbrook" onTap={() => this.travel('m1001')} />
        <CommandButton text="To Cogwell" onTap={() => this.travel('m1002')} />
        <CommandButton text="To the barrow" onTap={() => this.travel('f1001')} />
      </Row>,
      <Heading text="One picture for twenty">
        <Row gap={10}>
          <CommandButton text="Show" onTap={() => this.showIcons(ICONS)} />
          <CommandButton text="Hide" onTap={() => this.showIcons(0)} />
        </Row>
      </Heading>,
      this.icons,
    ];
  };

  override onLoad(): void {
    const { playerData } = GlobalData;
    // The sample login is loaded only into an empty record. A player who is already there keeps
    // the changes made earlier, also when the page is opened again.
    if (!playerData.id) {
      playerData.init(loginRecord);
      NetDataManager.initMainData(loginRecord);
      playerData.initOther(loginExtension);
    }
    // A new name has an event of its own, so listening for attributes alone could leave the
    // heading with the old one.
    for (const event of [EventType.ATTR_CHANGE, EventType.NAME_CHANGE] as const)
      this.on.addEvent(event, this.show, this);
    // The timer only counts; `update` puts the number on the screen.
    const beat = TimeManager.doLoop(() => this.beatCount++, 1);
    // The timer belongs to `TimeManager` and not to this component, so it has to be stopped by its
    // handle when the node goes.
    this.node.once('destroyed', () => TimeManager.clearTimer(beat));
    // The labels have no text until the first event, so they are filled once by hand.
    this.show();
  }

  override update(): void {
    this.clock.text = DateUtils.formatTime2Date(SvrTimeUtils.svrCurTime, 'HH:MM:SS');
    this.beats.text = `${this.beatCount} beats of a timer`;
  }

  /**
   * Rewrites all labels from the record, whichever attribute has changed.
   */
  private show(): void {
    const { playerData } = GlobalData;
    const [health, most] = [playerData.getNetNumber(NET_ATT.net_currHp), playerData.getNetNumber(NET_ATT.net_maxHp)];
    const isDead = playerData.getNetBoolen(NET_ATT.net_dead);
    this.title.text = `${playerData.name} · level ${playerData.level}`;
    this.health.text = isDead ? 'Dead' : `${health} / ${most}`;
    // The bar takes a fraction: 620 of 1,000 gives 0.62. Death empties it even if the record still
    // has health left, and `most` must be above zero for the division.
    this.health.runTo(isDead ? 0 : health / most);
    this.money.text = playerData.money.toLocaleString('en');
    this.diamonds.text = playerData.gold.toLocaleString('en');
  }

  private travel(map: string): void {
    // The event goes out first, so during the call `curMapId` still names the map that the player
    // is leaving.
    EventCenter.instance.emit(EventType.MAP_WILL_CHANGE, map);
    GlobalData.playerData.curMapId = map;
  }

  /**
   * Replaces the icons instead of adding to them, so a second 'Show' still leaves twenty, and a
   * count of 0 just clears the row.
   */
  private showIcons(count: number): void {
    for (const icon of this.icons.node.nodes) icon.destroy();
    this.icons.children = Array.from({ length: count }, () => (
      <Image src={DownLoadManager.getRemoteUrl(SWORD_PICTURE)} style={{ width: 28, height: 28 }} />
    ));
  }
}

export const page: Page = { title: 'Record', place: 7, make: () => <RecordPage /> };
