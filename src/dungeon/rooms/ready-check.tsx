import { getConstantIntVal } from '../../core/tables/lookups';
import { TimeManager } from '../../core/time/time-manager';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Head, type Person } from '../../ui/kit/head';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import '../room-dialogs/icons';

interface CheckedMember extends Person {
  /** Person whose portrait is shown instead of the member's own. */
  chief?: Person;
  isReady?: boolean;
  /** Whether the member has refused. */
  isOut?: boolean;
  isSelf?: boolean;
  isLeader?: boolean;
}

/** Team in a ready check, with at most five members. */
export interface ReadyTeam {
  name: string;
  members: readonly CheckedMember[];
  /**
   * Leader of the team, and whether all members are ready. Given in raids, where the server sends the members of a team
   * only while the player looks at that team.
   */
  chief?: Person;
  isReady?: boolean;
}

/** Placeholder for the supporters of a raid, who have no leader. Shown as an icon. */
export const emptyPerson: Person = { name: '', level: 0, vocation: 0, head: '' };

const SECOND_MS = 1000;
/** Milliseconds before the end at which the progress bar turns red. */
const WARNING_MS = 5000;
const COUNTDOWN_TEXT = 'Get ready in...';
const PORTRAIT_SIZE = 90;
const TEAM_PORTRAIT_SIZE = 68;
const REFUSED_ALPHA = 0.55;
const { text, muted, link, good, bad } = textColor.vellum;
const markStyle = { position: 'absolute', right: -6, bottom: -2 } as const;

interface MemberPortraitProps {
  person: CheckedMember;
  size?: number;
  onTap?: () => void;
  isShown?: boolean;
}

function makePortrait(person: Person, size: number): Component {
  if (person === emptyPerson) return make(Icon, { icon: 'support', size });
  const head = make(Head, { size });
  head.show(person);
  return head;
}

/** Portrait of a member: pale after a refusal, with a tick if the member is ready. */
export const MemberPortrait = ({ person, size = PORTRAIT_SIZE, onTap, isShown }: MemberPortraitProps) => {
  const { name, isReady, isOut, isSelf, isLeader, chief = person } = person;
  const picture = makePortrait(chief, size);
  if (isOut) picture.node.alpha = REFUSED_ALPHA;
  return (
    <Column
      name={`ready${name}`}
      {...(isShown && { skin: 'sunk' })}
      align="center"
      gap={4}
      style={{ flexGrow: 1, flexBasis: 0, minWidth: 0, paddingVertical: 6 }}
      onTap={onTap}
    >
      <Row>
        {picture}
        {isReady && <SkinPicture name="isReady" skin="inUse" style={markStyle} />}
        {isOut && <Icon name="isOut" icon="refused" size={40} style={markStyle} />}
        {isLeader && <Icon icon="leader" size={38} style={{ position: 'absolute', left: -8, top: -10 }} />}
      </Row>
      <Label look="chip" color={isOut ? bad : isSelf ? link : isReady ? text : muted} text={name} fit />
    </Column>
  );
};

/** Ready check: shows which members are ready, and how much time the others have. */
export class ReadyCheck extends Column {
  /** Returns the teams that are asked. With several teams only one of them is shown. */
  makeTeams: () => readonly ReadyTeam[] = () => [];
  onReady?: (button: Button) => void;
  /** If given, the player can also refuse. */
  onRefuse?: (button: Button) => void;
  onLate?: () => void;
  /** Called when the player looks at another team. */
  onLook?: (team: number) => void;
  private readonly progBar = make(ProgressBar, { name: 'progBar', kind: 'layerGold', text: COUNTDOWN_TEXT });
  private readonly teams = make(Row, { gap: 4 });
  private readonly members = make(Row, { skin: 'sunk', style: { minHeight: 150, paddingHorizontal: 8 } });
  private readonly btnReady = make(Button, {
    name: 'btnReady',
    text: 'Ready',
    look: 'primary',
    grow: 1.4,
    onTap: (button) => this.onReady?.(button as Button),
  });
  /** Shown in place of the button when the player is ready. */
  private readonly accepted = make(Row, {
    name: 'btn_yizhunbei',
    visible: false,
    justify: 'center',
    gap: 12,
    style: { flexGrow: 1.4, flexBasis: 0, height: 80 },
    children: [<SkinPicture skin="inUse" />, <Label look="heading" color={good} text="Ready" />],
  });
  private readonly totalMs = getConstantIntVal('FubenReadyTime') || 20 * SECOND_MS;
  private shown = 0;
  private timer = 0;
  private leftTime = 0;
  /** Seconds since the last tick of the timer. */
  private secondsSinceTick = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { gap: 20, alignItems: 'stretch' };
  }

  view = () => [
    this.progBar,
    this.teams,
    this.members,
    <Row gap={20}>
      {this.onRefuse && (
        <Button name="btnRefuse" text="Refuse" grow={1} onTap={(button) => this.onRefuse?.(button as Button)} />
      )}
      {[this.btnReady, this.accepted]}
    </Row>,
  ];

  /** Moves the bar evenly between two ticks. */
  update(seconds: number): void {
    if (!this.timer) return;
    this.secondsSinceTick = Math.min(1, this.secondsSinceTick + seconds);
    this.updateBar();
  }

  onDestroy(): void {
    this.stopTimer();
  }

  /** Resets the bar, and shows the team with the given index. */
  startCheck(team = 0): void {
    this.stopTimer();
    this.shown = team;
    this.progBar.part = 1;
    this.progBar.kind = 'layerGold';
    this.progBar.text = COUNTDOWN_TEXT;
    this.draw();
  }

  set hasAccepted(hasAccepted: boolean) {
    this.btnReady.visible = !hasAccepted;
    this.accepted.visible = hasAccepted;
  }

  draw(): void {
    const teams = this.makeTeams();
    this.teams.visible = teams.length > 1;
    this.teams.replaceChildren(
      teams.map(({ name, members, chief, isReady = members.every((one) => one.isReady) }, i) => {
        const person = { ...emptyPerson, chief: chief ?? members[0] ?? emptyPerson, name, isReady };
        return (
          <MemberPortrait
            person={person}
            size={TEAM_PORTRAIT_SIZE}
            isShown={i === this.shown}
            onTap={() => this.showTeam(i)}
          />
        );
      }),
    );
    this.members.replaceChildren(
      (teams[this.shown] ?? teams[0])?.members.map((person) => <MemberPortrait person={person} />),
    );
  }

  /** Milliseconds that are left, as the server counts them. The timer counts down from there. */
  set left(left: number) {
    this.leftTime = left;
    this.secondsSinceTick = 0;
    if (left <= 0) this.handleTimeout();
    else if (!this.timer) {
      this.updateBar();
      this.timer = TimeManager.doLoop(() => this.updateCountdown(), 1);
    }
  }

  private showTeam(team: number): void {
    this.shown = team;
    this.draw();
    this.onLook?.(team);
  }

  private updateCountdown(): void {
    this.leftTime -= SECOND_MS;
    this.secondsSinceTick = 0;
    this.updateBar();
    if (this.leftTime <= 0) this.handleTimeout();
  }

  private updateBar(): void {
    const left = this.leftTime - this.secondsSinceTick * SECOND_MS;
    this.progBar.part = left / this.totalMs;
    this.progBar.kind = left > WARNING_MS ? 'layerGold' : 'health';
    this.progBar.text = `${COUNTDOWN_TEXT} ${Math.ceil(left / SECOND_MS)} s`;
  }

  private handleTimeout(): void {
    this.stopTimer();
    this.onLate?.();
  }

  private stopTimer(): void {
    TimeManager.clearTimer(this.timer);
    this.timer = 0;
  }
}
