import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { SlimBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Head, type Person } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PlayerControl } from '../../world/player/player-control';
import { ThingManager } from '../../world/things/thing-manager';
import { healthBarKind } from './health-bar-kind';

export interface RunMember extends Person {
  id: string;
  /**
   * Share of full health from 0 to 1, as the server has sent it last. For members in sight the current value is shown
   * instead.
   */
  health: number;
  isDead: boolean;
  isLeader?: boolean;
  /** Whether the member is in sight, has stayed behind, or has left the dungeon. */
  place: 'near' | 'far' | 'gone';
}

const PORTRAIT_SIZE = 58;

const memberStates = {
  near: { word: '', color: textColor.ink.text, alpha: 1 },
  far: { word: '', color: textColor.ink.text, alpha: 0.7 },
  gone: { word: ' left', color: textColor.ink.muted, alpha: 0.6 },
  fallen: { word: ' fell', color: textColor.ink.bad, alpha: 1 },
} as const;

/**
 * Plate of a team member with name and health. A tap makes the member the player's target, so that healers don't have
 * to hit a figure.
 */
export class PartyPlate extends Row {
  private readonly head = make(Head, { size: PORTRAIT_SIZE, style: { position: 'absolute', left: -4, top: -3 } });
  private readonly txtName = make(Label, { name: 'txtName', look: 'chip', fit: true });
  private readonly bar = make(SlimBar, {});
  private readonly txtLevel = make(Label, { name: 'level', look: 'bar', color: '#FFFFFF' });
  private readonly crown = make(Icon, {
    name: 'leader',
    icon: 'honour',
    size: 30,
    style: { position: 'absolute', left: -8, top: -10 },
  });
  private shown?: RunMember;
  private health = -1;
  private state?: keyof typeof memberStates;

  constructor(node?: Node) {
    super(node);
    this.skin = 'plate';
    this.style = { width: 172, height: 52, paddingLeft: PORTRAIT_SIZE + 4, paddingRight: 10 };
    this.append([
      <Column grow={1} gap={4} style={{ paddingBottom: 2 }}>
        {this.txtName}
        {this.bar}
      </Column>,
      this.head,
      <Row justify="center" style={{ position: 'absolute', left: -4, width: PORTRAIT_SIZE, bottom: -8 }}>
        {this.txtLevel}
      </Row>,
      this.crown,
    ]);
    this.onTap = () => this.selectAsTarget();
  }

  set member(member: RunMember) {
    this.shown = member;
    this.state = undefined;
    this.head.show(member);
    this.txtLevel.text = `${member.level}`;
    this.crown.visible = !!member.isLeader;
    this.updateState();
  }

  /** Updates health and state. For members in sight both come from the figure on the map. */
  updateState(): void {
    const { shown } = this;
    if (!shown) return;
    const thing = ThingManager.instance.getThing(shown.id);
    const bag = thing?.getData();
    const isDead = thing ? thing.isDead() : shown.isDead;
    const health = bag ? bag.getNumber(NET_ATT.net_currHp) / bag.getNumber(NET_ATT.net_maxHp) : shown.health;
    // Without any data the member counts as healthy.
    this.showHealth(isDead ? 0 : Number.isFinite(health) ? health : 1);
    const place = thing ? 'near' : shown.place;
    this.showState(isDead && place !== 'gone' ? 'fallen' : place);
  }

  private showHealth(health: number): void {
    if (health === this.health) return;
    const isFirst = this.health < 0;
    this.health = health;
    this.bar.kind = healthBarKind(health);
    if (isFirst) this.bar.part = health;
    else this.bar.runTo(health);
  }

  private showState(state: keyof typeof memberStates): void {
    if (state === this.state) return;
    this.state = state;
    const { word, color, alpha } = memberStates[state];
    this.txtName.text = `${this.shown!.name}${word}`;
    this.txtName.color = color;
    this.head.away = state !== 'near';
    this.node.alpha = alpha;
  }

  private selectAsTarget(): void {
    const thing = ThingManager.instance.getThing(this.shown!.id);
    if (thing) PlayerControl.getInstance().doThingClick(thing);
    else MsgManager.showText(`${this.shown!.name} is too far away.`);
  }
}
