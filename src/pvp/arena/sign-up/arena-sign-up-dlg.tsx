/*
 * Shows who has signed up for an arena and derives from it what the player can do next. Opening
 * resets the view and requests the list; the answer replaces `roles`, from which the buttons,
 * hints, ring and skill set names are drawn. Signing up doesn't touch `roles` itself but requests
 * the list again, so the ring follows the server. A change of skill set, in contrast, is written
 * to the role at once and taken back on failure.
 */
import { skillSetNames } from '../../../combat/skill-sets/set-names';
import { SkillManager } from '../../../combat/skills/skill-manager';
import { COLOR_CONST } from '../../../core/constants/colours';
import { EventType } from '../../../core/events/event-type';
import { GameUtils } from '../../../core/game-utils';
import { make } from '../../../engine/make';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { type Arena, arenas } from '../arenas';
import { arenaActionFor } from './arena-action';
import { centeredColumnStyle, RingStage, type SignedRole, stonePositionsFor } from './ring-stage';
import { SetChoice } from './set-choice';

/** Seconds before the player can sign up a character, to think about it: it can't be changed that week. */
const SIGN_UP_DELAY_SECONDS = 5;
const { muted, bad } = textColor.vellum;

/**
 * Indexed by the type of the arena, so the order has to match the types.
 */
const signUpRules = ['Only 1 role can sign up for Arena each week.', 'Cross-Server registered chars cannot join Local'];

/** Index of the skill set with which a character fights. The server sends −1 for the first one. */
const skillSetOf = ({ fan }: SignedRole): number => Math.max(0, fan);
/**
 * With `fan` at −1 this is the name of set 0. An index beyond the list gives an empty text.
 */
const skillSetName = (role: SignedRole): string => skillSetNames(role.skillPrograms?.list)[skillSetOf(role)] ?? '';

/**
 * Dialog in which the player signs up a character for the week's arena fights and chooses its skill set. Type 1 is the
 * team arena.
 */
export class ArenaSignUpDlg extends BaseDialog<number | undefined> {
  override kind = 'popup' as const;
  private arena: Arena = arenas[0];
  private roles: readonly SignedRole[] = [];
  /** Character whose skill set is being chosen. */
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
  /**
   * Its children are positioned absolutely and add no height, so the height is fixed here.
   */
  private readonly skillPreset = make(Box, { style: { alignSelf: 'stretch', height: 62 } });
  private readonly preSetpanel = new SetChoice();
  private readonly rule = make(Label, { name: 'lbHint2', look: 'caption', color: muted, align: 'center' });
  /** Says how many characters an incomplete team still needs. */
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
  /** Opens the character selection, to sign up or create another character. */
  private readonly btnChangeRole = make(Button, {
    name: 'btnChangeRole',
    text: 'Select Role',
    grow: 1,
    onTap: () => GameUtils.selectRole(),
  });
  /**
   * Cancels the pending step of the countdown. It does nothing until a countdown has started, so
   * it can be called without a check.
   */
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
        this.wait,
        this.rule,
      ]}
      <Row gap={24} style={{ alignSelf: 'stretch', height: 84, marginHorizontal: 8 }}>
        {[this.btnChangeRole, this.btnSignup, this.lbHint]}
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Requests the signed-up characters again: sign-ups end with the week, and an answer may have been lost.
    for (const event of [EventType.DAY_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.requestSignedUp());
  }

  override refresh(type = 0): void {
    // An unknown type falls back to the first arena.
    this.arena = arenas[type] ?? arenas[0];
    this.purpose.text = `${this.arena.title}: who fights for you this week`;
    this.rule.text = signUpRules[this.arena.type]!;
    // Hidden until the answer tells which of them apply. Otherwise those of the arena shown before
    // would stay visible.
    for (const one of [this.btnSignup, this.btnChangeRole, this.lbHint, this.missing, this.wait]) one.visible = false;
    this.roles = [];
    this.closeSetList();
    // Shows the empty stones at once. Whether the player can join isn't known before the answer.
    this.drawRing(false);
    this.requestSignedUp();
  }

  private requestSignedUp(): void {
    const { arena } = this;
    queryServer(this, arena.asks.signedUp, {}, ({ arenaRankPlayer }) => {
      // The dialog may have switched to another arena while the request was under way. A late
      // answer would put the wrong characters in the ring.
      if (arena !== this.arena) return;
      this.showSignedUp(arenaRankPlayer);
    });
  }

  private showSignedUp(roles: readonly SignedRole[]): void {
    this.roles = roles;
    // An open list still refers to a role object of the previous answer, so it is closed before
    // the new ones are drawn.
    this.closeSetList();
    this.showArenaAction();
  }

  private showArenaAction(): void {
    const offer = arenaActionFor(this.arena, this.roles.length);
    const hint = 'hint' in offer ? offer.hint : '';
    const isJoining = 'can' in offer && offer.can === 'signUp';
    const isTeamPossible = !('lack' in offer);
    this.lbHint.text = hint;
    this.lbHint.visible = !!hint;
    // Also visible when the character has already signed up, but then as the inactive 'Signed'
    // button.
    this.btnSignup.visible = !hint && isTeamPossible;
    // Offered while places are free and the current character can't take one himself: with 1 of 3
    // signed up and that one being current, or when a team can't be formed.
    this.btnChangeRole.visible = !hint && !isJoining && this.roles.length < this.arena.team;
    // This method runs again after each answer, for example after a reconnect. Without the stop,
    // the old countdown would go on beside the new one and both would set the button.
    this.stopCounting();
    this.wait.visible = isJoining || !isTeamPossible;
    if (isJoining) this.countDownToSignUp(SIGN_UP_DELAY_SECONDS);
    else this.updateSignUpButton('Signed', false);
    this.drawRing(isJoining);
    // With a team of 3 and one signed up, 2 are missing and the text says "2 more characters".
    const count = this.arena.team - this.roles.length;
    this.missing.visible = this.arena.team > 1 && count > 0;
    this.missing.text = `Your team needs ${count} more ${count === 1 ? 'character' : 'characters'}.`;
    if (isTeamPossible) return;
    // Must come after the general text above, which it replaces. The label is already visible:
    // `lack` is returned only for a team arena with free places.
    this.missing.text = offer.lack;
    this.wait.text = offer.details;
  }

  private countDownToSignUp(left: number): void {
    // From 5 on, the button reads "5 Seconds" down to "1 Second" and is inactive. At 0 it reads
    // "Sign up" and becomes active.
    this.updateSignUpButton(left ? `${left} ${left === 1 ? 'Second' : 'Seconds'}` : 'Sign up', !left);
    this.wait.text = left
      ? 'You can sign up when the countdown ends.'
      : "You can't change the character until next week.";
    // Each step schedules the next and stores its cancel function, so `stopCounting` refers to the
    // latest one. At 0 nothing more is scheduled.
    if (left) this.stopCounting = this.scheduleOnce(() => this.countDownToSignUp(left - 1), 1);
  }

  private updateSignUpButton(text: string, isActive: boolean): void {
    this.btnSignup.text = text;
    this.btnSignup.active = isActive;
  }

  private signUp(): void {
    // Keeps the arena of the tap, so the ranking is requested for it even if the dialog shows
    // another one by the time of the answer.
    const { arena } = this;
    sendRequest(this.btnSignup, arena.asks.signUp, {}, () => {
      MsgManager.showText('Registration Successful', COLOR_CONST.WHITE);
      // Disables the button until the ring shows the character: another tap would sign up again.
      this.updateSignUpButton('Signed', false);
      this.requestSignedUp();
      arena.askRanking();
    });
  }

  /** Draws the characters in the ring, and the buttons with their skill sets. */
  private drawRing(isJoining: boolean): void {
    const { team } = this.arena;
    const places = stonePositionsFor(team);
    this.stage.show(team, this.roles, isJoining);
    // While joining, the row is needed even if no role has skill programs, because it names the
    // set of the character about to sign up.
    this.skillPreset.visible = isJoining || this.roles.some(({ skillPrograms }) => skillPrograms);
    this.setCaption.visible = this.skillPreset.visible;
    // A role without skill programs gets no button, yet the others keep their index and stay under
    // their own stones. The joining character's label goes to the next free stone: with one signed
    // up that is places[1], at half the width.
    this.skillPreset.replaceChildren([
      ...this.roles
        .slice(0, places.length)
        .map(
          (role, i) =>
            role.skillPrograms && (
              <Button
                name={`btnPreSet${i + 1}`}
                size="small"
                text={skillSetName(role)}
                fit
                style={centeredColumnStyle(places[i]!, 196)}
                onTap={(button) => this.openSetList(role, button)}
              />
            ),
        ),
      isJoining && (
        <Row justify="center" style={{ ...centeredColumnStyle(places[this.roles.length]!, 196), height: 60 }}>
          <Label
            look="heavy"
            text={SkillManager.getInstance().skillPresetPlan.get(0)?.name || skillSetNames()[0]}
            fit
          />
        </Row>
      ),
    ]);
  }

  /** Opens the list of a character's skill sets; a second tap closes it. */
  private openSetList(role: SignedRole, button: Button): void {
    // Has to be read before closeSetList, which clears `chooser`. Otherwise a second tap would
    // open the list again instead of closing it.
    const isOpen = this.chooser === role;
    this.closeSetList();
    if (isOpen) return;
    this.chooser = role;
    const names = skillSetNames(role.skillPrograms?.list);
    // The callback holds on to this role and button, so the choice goes to the character whose
    // list was opened.
    this.preSetpanel.showSets(names, skillSetOf(role), (set) => this.chooseSet(role, set, button));
  }

  private closeSetList(): void {
    this.chooser = undefined;
    this.preSetpanel.visible = false;
  }

  /** Shows the new skill set at once, and restores the old one if the server refuses. */
  private chooseSet(role: SignedRole, set: number, button: Button): void {
    // Keeps the raw value, which may be −1, so that a failure restores exactly what the server had
    // sent.
    const { fan } = role;
    const fight = (now: number) => {
      role.fan = now;
      // The ring may have been redrawn before the answer arrives, which replaces the buttons. The
      // role is still corrected then.
      if (button.isValid) button.text = skillSetName(role);
    };
    this.closeSetList();
    fight(set);
    const restore = () => fight(fan);
    // Success needs no callback because the new set is already shown. Both callbacks after it
    // restore the old one.
    sendRequest(button, this.arena.asks.skillSet, { intValue: set, strValue: role.id }, undefined, restore, restore);
  }
}
