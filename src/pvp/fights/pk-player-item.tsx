/*
 * Shows one fighter of a running fight, and finally whether his side has won. The constructor
 * builds the layout for a side and size, `init` fills in what is known beforehand, and
 * `initNetData` binds the attribute bag once there is one. From then on, attribute events only say
 * what kind of value has changed, and the panel reads its own bag again. Health may wait for a hit
 * to land, while the resource bar follows at once. The result messages end this by showing the
 * sign.
 */
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { MsgId } from '../../net/message-proto';
import { ProgressBar, SlimBar } from '../../ui/kit/bar';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import { setSkin } from '../../ui/kit/skin';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { avatarPicture } from '../../ui/model/ui-player-head';
import { classResource } from '../../world/heads/resources';
import type { Entrant, Fighter } from './entrants';
import { type Side, sides } from './sides';
import './icons';
import './skins';

const { net_currHp, net_currMp, net_maxHp, net_dead, net_job, net_hp_tween } = NET_ATT;

const panelSizes = {
  whole: { head: 104, height: 136, top: 8, gap: 7 },
  /** Panel for one of three fighters, without points, rank and power. */
  small: { head: 68, height: 80, top: 6, gap: 4 },
} as const;
const TROPHY_SIZE = 54;
export const PANEL_WIDTH = 318;
/**
 * The import of `./icons` assigns the icon `honour` to this name, and `beaten` to the one below.
 */
const WON_PICTURE = 'jingjichang_icon_05';
const LOST_PICTURE = 'jingjichang_icon_04';

/** Panel of a fighter in the ring: class, name, health, and his portrait at the edge of the screen. */
export class PKPlayerItem extends MyComponent<NetData> {
  data?: Fighter;
  /** Points and rank of the fighter's side, shown if he has none of his own. */
  groupData?: Partial<Pick<Entrant, 'score' | 'rank'>>;
  /** Power that the panel shows. */
  sumFight = 0;
  /** Whether the panel shows the player's own character. */
  isAttack = false;
  readonly head = new Portrait();
  readonly iconVocation = make(VocationSign, { style: { width: 28, height: 28 } });
  readonly winIcon = make(Image, {
    name: 'winIcon',
    visible: false,
    style: { width: TROPHY_SIZE, height: TROPHY_SIZE },
  });
  readonly labName = make(Label, { look: 'plate', color: textColor.ink.text, fit: true });
  /** Power of the fighter. */
  readonly labZhanli = make(Label, { look: 'chip', color: textColor.ink.gold });
  /** Points of the fighter. */
  readonly labJiFeng = make(Label, { look: 'chip', color: textColor.ink.gold });
  readonly labRank = make(Label, { look: 'chip', color: textColor.ink.muted });
  readonly barHp = make(ProgressBar, { part: 1 });
  readonly barMp = make(SlimBar, { visible: false });
  /** Set until the last hit has landed: the health bar waits for it. */
  private pendingHit?: () => void;
  /**
   * Share of health that the bar shows or is running to. It starts at 1, like the bar itself.
   */
  private health = 1;

  constructor(
    side: Side,
    private readonly isSmall = false,
  ) {
    super();
    const { ground, bar, order, edge } = sides[side];
    const { head, height, top, gap } = panelSizes[isSmall ? 'small' : 'whole'];
    const isRight = side === 'right';
    // The portrait is positioned absolutely and takes no room in the layout, so the padding on its
    // side keeps the texts clear of it: 104 + 8 = 112 pixels in a whole panel, 68 + 8 = 76 in a
    // small one.
    const [outside, inside] = [head + 8, 14];
    setSkin(this, 'ringPanel');
    this.style = { flexDirection: 'column', justifyContent: 'center', width: PANEL_WIDTH, height, gap };
    this.style = { paddingLeft: isRight ? inside : outside, paddingRight: isRight ? outside : inside };
    this.barHp.kind = bar;
    for (const strip of [this.barHp, this.barMp]) strip.mirrored = isRight;
    Object.assign(this.head, { size: head, color: ground, style: { position: 'absolute', top, [edge]: -4 } });
    // The sign sticks out past the panel: in a whole one its top is at 8 - 14 = -6.
    this.winIcon.style = { position: 'absolute', top: top - 14, [edge]: -10 };
    this.append([
      <Row gap={6} style={{ flexDirection: order }}>
        {this.iconVocation}
        <Row grow={1} style={{ flexDirection: order }}>
          {this.labName}
        </Row>
        {!isSmall && <Icon icon="honour" size={24} />}
        {!isSmall && this.labJiFeng}
      </Row>,
      this.barHp,
      this.barMp,
      !isSmall && (
        <Row gap={4} justify="space-between" style={{ flexDirection: order }}>
          <Row gap={4} style={{ flexDirection: order }}>
            <Icon icon="power" size={26} />
            {this.labZhanli}
          </Row>
          {this.labRank}
        </Row>
      ),
      this.head,
      this.winIcon,
    ]);
  }

  override onLoad(): void {
    this.on.addEvent(EventType.ATTR_ROBOT_CHANGE, (key) => this.handleAttributeChange(key));
    // Equal values mean a win for this panel. With `res` 0, the player's own panel compares true
    // with false and has lost; his opponent's compares false with false and has won.
    this.on.handleMessage(MsgId.S2C_638, (result) => this.showOutcome(this.isAttack === (result.res === 1)));
    this.on.handleMessage(MsgId.S2C_968, (result) => {
      // `isAttack` is true for the player's own character only, so comrades are recognized by the
      // ids in the result.
      const isOwnTeam = result.playerInfo.some(({ id }) => id === this.data?.id);
      this.showOutcome(isOwnTeam === (result.res === 1));
    });
  }

  /** Small panels don't show these labels, so they have to be destroyed here. */
  override onDestroy(): void {
    if (this.isSmall) for (const label of [this.labZhanli, this.labJiFeng, this.labRank]) label.destroy();
  }

  /**
   * `GlobalData.player` must be known by now, since `isAttack` isn't updated later. Callers can
   * pass another power than the fighter's own as `sumFight`.
   */
  init(data: Fighter, groupData?: PKPlayerItem['groupData'], sumFight = data.fight): void {
    Object.assign(this, { data, groupData, sumFight, isAttack: data.id === GlobalData.player?.id });
    // Defaults replace only undefined, so a fighter's own score of 0 still goes before that of his
    // side. If both are missing, 0 is shown.
    const { score = groupData?.score ?? 0, rank = groupData?.rank ?? 0 } = data as Fighter & typeof groupData;
    this.iconVocation.vocation = data.vocation;
    this.head.src = avatarPicture(data.curTouxinag);
    this.head.level = data.lv;
    this.barMp.kind = classResource(data.vocation).bar;
    this.labName.text = GameUtils.getRealName(data.name);
    this.labZhanli.text = MyUtils.formatNum2(sumFight);
    this.labJiFeng.text = MyUtils.formatNum2(score);
    this.labRank.text = `Rank: ${rank}`;
    this.winIcon.visible = this.barMp.visible = false;
    this.showPercentage(1);
  }

  /** Binds the panel to the fighter's attributes, once he is in the ring. */
  initNetData(bag: NetData): void {
    // Comes first, because both methods below read the bag from here.
    this.dataSource = bag;
    this.showHealth();
    // Without a value the resource bar stays hidden until the first change; a value of 0 does show
    // it, empty.
    if (bag.getValue(net_currMp) !== undefined) this.showResource();
  }

  /** Called when an attribute of any fighter has changed. */
  private handleAttributeChange(key: number): void {
    // Changes of these two attributes refresh both bars.
    const isBoth = key === net_maxHp || key === net_dead;
    if (isBoth || key === net_currHp) this.showHealthAfterHit();
    if (isBoth || key === net_currMp) this.showResource();
  }

  /** Updates the health bar when the hit lands: the server sends the damage earlier. */
  private showHealthAfterHit(): void {
    const seconds = this.dataSource?.getNumber(net_hp_tween) ?? 0;
    // One timer is enough for several hits, as the bag is read only when it fires. With a delay of
    // 0.4 seconds, a second hit after 0.3 seconds appears together with the first.
    if (this.pendingHit) return;
    if (!seconds) {
      this.showHealth();
      return;
    }
    this.pendingHit = this.scheduleOnce(() => {
      // Without this reset, every later hit would return early and the health bar would stand
      // still.
      this.pendingHit = undefined;
      this.showHealth();
    }, seconds);
  }

  private showHealth(): void {
    const bag = this.dataSource;
    if (!bag) return;
    // Health below zero counts as 0, and a maximum of 0 as 1, which avoids a division by zero: -30
    // of 200 gives 0, and 25 of 100 gives 0.25.
    const health = Math.max(0, bag.getNumber(net_currHp)) / Math.max(1, bag.getNumber(net_maxHp));
    // Events about other fighters end here, so they don't start the bar's run again.
    if (health === this.health) return;
    this.health = health;
    this.barHp.runTo(health);
    this.showPercentage(health);
  }

  private showResource(): void {
    const bag = this.dataSource;
    if (!bag) return;
    // Which attribute holds the maximum depends on the job in the bag, not on the fighter's data
    // from `init`.
    const most = Math.max(1, bag.getNumber(classResource(bag.getNumber(net_job)).most));
    const part = Math.max(0, bag.getNumber(net_currMp)) / most;
    // A hidden bar takes its first value at once and only later runs to new ones. So it may become
    // visible only after this check.
    if (this.barMp.visible) this.barMp.runTo(part);
    else this.barMp.part = part;
    this.barMp.visible = true;
  }

  private showPercentage(health: number): void {
    // Rounded up, so that a fighter with 1 of 300 health still shows 1%, and 0% means that nothing
    // is left.
    if (!this.isSmall) this.barHp.text = `${Math.ceil(health * 100)}%`;
  }

  private showOutcome(hasWon: boolean): void {
    this.winIcon.frame = hasWon ? WON_PICTURE : LOST_PICTURE;
    this.winIcon.visible = true;
  }
}
