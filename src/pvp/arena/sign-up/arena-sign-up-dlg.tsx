import { setNames } from '../../../combat/skill-sets/set-names';
import { SkillManager } from '../../../combat/skills/skill-manager';
import { COLOR_CONST } from '../../../core/constants/colours';
import { EventType } from '../../../core/events/event-type';
import { GameUtils } from '../../../core/game-utils';
import { make } from '../../../engine/make';
import { ask } from '../../../net/ask';
import { look } from '../../../net/look';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { type Arena, arenas } from '../arenas';
import { offerFor } from './offer';
import { columnAt, placesFor, RingStage, type SignedRole } from './ring-stage';
import { SetChoice } from './set-choice';

/** Seconds to think about whom to send: he can't be changed that week. */
const THINK = 5;
const { muted, bad } = textColor.vellum;

const rules = ['Only 1 role can sign up for Arena each week.', 'Cross-Server registered chars cannot join Local'];

/** The skill set with which he fights: −1 is the first one. */
const setOf = ({ fan }: SignedRole): number => Math.max(0, fan);
const nameOf = (role: SignedRole): string => setNames(role.skillPrograms?.list)[setOf(role)] ?? '';

/** Who fights for the account this week, and with which of his skill sets. 1 stands for the arena of teams. */
export class ArenaSignUpDlg extends BaseDialog<number | undefined> {
  override kind = 'popup' as const;
  private arena: Arena = arenas[0];
  private roles: readonly SignedRole[] = [];
  /** Whose skill set is being chosen. */
  private chooser?: SignedRole;
  private readonly stage = new RingStage();
  private readonly purpose = make(Label, { look: 'heavy', align: 'center', fit: true });
  private readonly setCaption = make(Label, {
    look: 'caption',
    color: muted,
    align: 'center',
    text: 'Skill set',
    style: { marginBottom: -14 },
  });
  private readonly skillPreset = make(Box, { style: { alignSelf: 'stretch', height: 62 } });
  private readonly preSetpanel = new SetChoice();
  private readonly rule = make(Label, { name: 'lbHint2', look: 'caption', color: muted, align: 'center' });
  /** Nobody fights with half a team. */
  private readonly missing = make(Label, { name: 'missing', look: 'heavy', align: 'center', fit: true });
  private readonly wait = make(Label, {
    look: 'caption',
    color: muted,
    align: 'center',
  });
  private readonly btnSignup = make(Button, {
    name: 'button_signup',
    look: 'primary',
    grow: 1,
    onTap: () => this.signUp(),
  });
  private readonly lbHint = make(Label, {
    name: 'lbHint',
    look: 'heading',
    color: bad,
    align: 'center',
    fit: true,
    style: { flexGrow: 1, flexBasis: 0 },
  });
  /** Whoever else is to fight for the account signs up himself. */
  private readonly btnChangeRole = make(Button, {
    name: 'btnChangeRole',
    text: 'Select Role',
    grow: 1,
    onTap: () => GameUtils.selectRole(),
  });
  private stopCounting = () => {};

  view = () => (
    <Popup title="Sign up" style={{ width: 706 }} onClose={this.onClickCloseBtn} pageStyle={{ padding: 24, gap: 16 }}>
      {[
        this.purpose,
        this.stage,
        this.setCaption,
        this.skillPreset,
        this.preSetpanel,
        this.missing,
        this.rule,
        this.wait,
      ]}
      <Row gap={24} style={{ alignSelf: 'stretch', height: 84, marginHorizontal: 8 }}>
        {[this.btnChangeRole, this.btnSignup, this.lbHint]}
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // A new week begins with nobody.
    for (const event of [EventType.DAY_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.list());
  }

  override refresh(type = 0): void {
    this.arena = arenas[type] ?? arenas[0];
    this.purpose.text = `${this.arena.title}: who fights for you this week`;
    this.rule.text = rules[this.arena.type]!;
    for (const one of [this.btnSignup, this.btnChangeRole, this.lbHint, this.missing, this.wait]) one.visible = false;
    this.roles = [];
    this.fold();
    this.drawPlaces(false);
    this.list();
  }

  private list(): void {
    const { arena } = this;
    look(this, arena.asks.signedUp, {}, ({ arenaRankPlayer }) => {
      if (arena !== this.arena) return;
      this.put(arenaRankPlayer);
    });
  }

  private put(roles: readonly SignedRole[]): void {
    this.roles = roles;
    this.fold();
    this.offer();
  }

  private offer(): void {
    const offer = offerFor(this.arena, this.roles.length);
    const hint = 'hint' in offer ? offer.hint : '';
    const isJoining = 'can' in offer && offer.can === 'signUp';
    this.lbHint.text = hint;
    this.lbHint.visible = !!hint;
    this.btnSignup.visible = !hint;
    this.btnChangeRole.visible = !hint && !isJoining && this.roles.length < this.arena.team;
    this.stopCounting();
    this.wait.visible = isJoining;
    if (isJoining) this.count(THINK);
    else this.setButton('Signed', false);
    this.drawPlaces(isJoining);
    this.sayMissing('hint' in offer ? offer.details : undefined);
  }

  /** `details`: why the account can't have a team at all. */
  private sayMissing(details?: string): void {
    const count = this.arena.team - this.roles.length;
    this.missing.visible = this.arena.team > 1 && count > 0;
    this.missing.text = details ?? `Your team needs ${count} more ${count === 1 ? 'character' : 'characters'}.`;
  }

  private count(left: number): void {
    this.setButton(left ? `${left} ${left === 1 ? 'Second' : 'Seconds'}` : 'Sign up', !left);
    this.wait.text = left
      ? 'You can sign up when the countdown ends.'
      : "You can't change the character until next week.";
    if (left) this.stopCounting = this.scheduleOnce(() => this.count(left - 1), 1);
  }

  private setButton(text: string, isActive: boolean): void {
    this.btnSignup.text = text;
    this.btnSignup.active = isActive;
  }

  private signUp(): void {
    const { arena } = this;
    ask(this.btnSignup, arena.asks.signUp, {}, () => {
      MsgManager.showText('Registration Successful', COLOR_CONST.WHITE);
      // Until the ring shows him another touch would ask once more.
      this.setButton('Signed', false);
      this.list();
      arena.askRanking();
    });
  }

  /** Who stands in the ring, and with which of his skill sets. */
  private drawPlaces(isJoining: boolean): void {
    const { team } = this.arena;
    const places = placesFor(team);
    this.stage.show(team, this.roles, isJoining);
    this.skillPreset.visible = isJoining || this.roles.some(({ skillPrograms }) => skillPrograms);
    this.setCaption.visible = this.skillPreset.visible;
    this.skillPreset.refill([
      ...this.roles
        .slice(0, places.length)
        .map(
          (role, i) =>
            role.skillPrograms && (
              <Button
                name={`btnPreSet${i + 1}`}
                size="small"
                text={nameOf(role)}
                fit
                style={columnAt(places[i]!, 196)}
                onTap={(button) => this.unfold(role, button)}
              />
            ),
        ),
      isJoining && (
        <Row justify="center" style={{ ...columnAt(places[this.roles.length]!, 196), height: 60 }}>
          <Label look="heavy" text={SkillManager.getInstance().skillPresetPlan.get(0)?.name || setNames()[0]} fit />
        </Row>
      ),
    ]);
  }

  /** A second tap folds them again. */
  private unfold(role: SignedRole, button: Button): void {
    const isOpen = this.chooser === role;
    this.fold();
    if (isOpen) return;
    this.chooser = role;
    const names = setNames(role.skillPrograms?.list);
    this.preSetpanel.unfold(names, setOf(role), (set) => this.choose(role, set, button));
  }

  private fold(): void {
    this.chooser = undefined;
    this.preSetpanel.visible = false;
  }

  /** It stands there at once; the one before comes back when he can't have it. */
  private choose(role: SignedRole, set: number, button: Button): void {
    const { fan } = role;
    const fight = (now: number) => {
      role.fan = now;
      if (button.isValid) button.text = nameOf(role);
    };
    this.fold();
    fight(set);
    const restore = () => fight(fan);
    ask(button, this.arena.asks.skillSet, { intValue: set, strValue: role.id }, undefined, restore, restore);
  }
}
