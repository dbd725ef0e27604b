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

interface Asked extends Person {
  /** Whose head is seen in place of his. */
  chief?: Person;
  isReady?: boolean;
  /** He doesn't come along. */
  isOut?: boolean;
  isSelf?: boolean;
  isLeader?: boolean;
}

/** Five at most are seen at a time. */
export interface ReadyTeam {
  name: string;
  members: readonly Asked[];
  /** Where its members are known only once somebody looks at them: who has brought them, and whether all are ready. */
  chief?: Person;
  isReady?: boolean;
}

/** Nobody has brought those who support the others. */
export const nobody: Person = { name: '', level: 0, vocation: 0, head: '' };

const SECOND = 1000;
/** The last milliseconds are red. */
const HURRY = 5000;
const CAPTION = 'Get ready in...';
const HEAD = 90;
const TEAM = 68;
const PALE = 0.55;
const { text, muted, link, good, bad } = textColor.vellum;
const mark = { position: 'absolute', right: -6, bottom: -2 } as const;

interface FaceProps {
  person: Asked;
  size?: number;
  onTap?: () => void;
  isShown?: boolean;
}

function pictureOf(person: Person, size: number): Component {
  if (person === nobody) return make(Icon, { icon: 'support', size });
  const head = make(Head, { size });
  head.show(person);
  return head;
}

/** Pale once he has refused, with a tick once he is ready. */
export const Face = ({ person, size = HEAD, onTap, isShown }: FaceProps) => {
  const { name, isReady, isOut, isSelf, isLeader, chief = person } = person;
  const picture = pictureOf(chief, size);
  if (isOut) picture.node.alpha = PALE;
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
        {isReady && <SkinPicture name="isReady" skin="inUse" style={mark} />}
        {isOut && <Icon name="isOut" icon="refused" size={40} style={mark} />}
        {isLeader && <Icon icon="leader" size={38} style={{ position: 'absolute', left: -8, top: -10 }} />}
      </Row>
      <Label look="chip" color={isOut ? bad : isSelf ? link : isReady ? text : muted} text={name} fit />
    </Column>
  );
};

/** Everybody is asked whether he is ready: who is, and how long the others still have. */
export class ReadyCheck extends Column {
  /** Who is asked. With several teams one of them is looked at. */
  makeTeams: () => readonly ReadyTeam[] = () => [];
  onReady?: (button: Button) => void;
  /** With it everybody can also say no. */
  onRefuse?: (button: Button) => void;
  onLate?: () => void;
  /** Another team is looked at. */
  onLook?: (team: number) => void;
  private readonly progBar = make(ProgressBar, { name: 'progBar', kind: 'layerGold', text: CAPTION });
  private readonly teams = make(Row, { gap: 4 });
  private readonly members = make(Row, { skin: 'sunk', style: { minHeight: 150, paddingHorizontal: 8 } });
  private readonly btnReady = make(Button, {
    name: 'btnReady',
    text: 'Ready',
    look: 'primary',
    grow: 1.4,
    onTap: (button) => this.onReady?.(button as Button),
  });
  /** In its place, where nobody needs to be asked again. */
  private readonly accepted = make(Row, {
    name: 'btn_yizhunbei',
    visible: false,
    justify: 'center',
    gap: 12,
    style: { flexGrow: 1.4, flexBasis: 0, height: 80 },
    children: [<SkinPicture skin="inUse" />, <Label look="heading" color={good} text="Ready" />],
  });
  private readonly whole = getConstantIntVal('FubenReadyTime') || 20 * SECOND;
  private shown = 0;
  private timer = 0;
  private leftTime = 0;
  /** Seconds since the clock has ticked. */
  private passed = 0;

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

  /** Between two ticks the bar goes on evenly. */
  update(seconds: number): void {
    if (!this.timer) return;
    this.passed = Math.min(1, this.passed + seconds);
    this.show();
  }

  onDestroy(): void {
    this.stop();
  }

  /** Another one begins. */
  begin(team = 0): void {
    this.stop();
    this.shown = team;
    this.progBar.part = 1;
    this.progBar.kind = 'layerGold';
    this.progBar.text = CAPTION;
    this.draw();
  }

  set hasAccepted(hasAccepted: boolean) {
    this.btnReady.visible = !hasAccepted;
    this.accepted.visible = hasAccepted;
  }

  draw(): void {
    const teams = this.makeTeams();
    this.teams.visible = teams.length > 1;
    this.teams.refill(
      teams.map(({ name, members, chief, isReady = members.every((one) => one.isReady) }, i) => {
        const person = { ...nobody, chief: chief ?? members[0] ?? nobody, name, isReady };
        return <Face person={person} size={TEAM} isShown={i === this.shown} onTap={() => this.look(i)} />;
      }),
    );
    this.members.refill((teams[this.shown] ?? teams[0])?.members.map((person) => <Face person={person} />));
  }

  /** Milliseconds, as the server counts them. The clock goes on from there. */
  set left(left: number) {
    this.leftTime = left;
    this.passed = 0;
    if (left <= 0) this.end();
    else if (!this.timer) {
      this.show();
      this.timer = TimeManager.doLoop(() => this.tick(), 1);
    }
  }

  private look(team: number): void {
    this.shown = team;
    this.draw();
    this.onLook?.(team);
  }

  private tick(): void {
    this.leftTime -= SECOND;
    this.passed = 0;
    this.show();
    if (this.leftTime <= 0) this.end();
  }

  private show(): void {
    const left = this.leftTime - this.passed * SECOND;
    this.progBar.part = left / this.whole;
    this.progBar.kind = left > HURRY ? 'layerGold' : 'health';
    this.progBar.text = `${CAPTION} ${Math.ceil(left / SECOND)} s`;
  }

  private end(): void {
    this.stop();
    this.onLate?.();
  }

  private stop(): void {
    TimeManager.clearTimer(this.timer);
    this.timer = 0;
  }
}
