/*
 * Draws one player as a column: the figure in a small scene, then sign and name, level and guild,
 * power, and the two answer buttons. Everything is built once in the constructor from `who`, so
 * other data need a new card. The card sends nothing itself: each button passes its answer and
 * itself to `onAnswer`, and the owner makes the request.
 */
import { MyUtils } from '../../core/my-utils';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { stage } from '../../ui/kit/art/stage';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { UserModelComp } from '../../ui/model/user-model-comp';
import type { TeamMember } from '../team-member';

const STAGE_SIZE = { width: 190, height: 232 } as const;
const FEET_HEIGHT = 36;
const { muted } = textColor.vellum;

/** Card of a player who wants to join the leader's team, with the player's figure and data. */
export class ApplicantCard extends Column {
  /**
   * Readable from outside because `FubenApplyDlg` finds the card of an applicant again by
   * `who.id`.
   */
  constructor(
    readonly who: TeamMember,
    onAnswer: (isWelcome: boolean, button: Component) => void,
  ) {
    super();
    const { name, level, vocation, power, guild, look, isSupport } = who;
    const figure = new UserModelComp();
    figure.showPlayer(look);
    // Centers the figure at x = 190 / 2 = 95 and puts it at y = 232 - 36 = 196, which leaves a
    // strip of ground below the feet.
    figure.node.position.set(STAGE_SIZE.width / 2, STAGE_SIZE.height - FEET_HEIGHT);
    figure.node.scale.set(1.36);
    this.skin = 'row';
    this.align = 'center';
    this.gap = 8;
    this.style = { width: 208, padding: 9, paddingBottom: 16 };
    // Inside this helper `name` is the name of the button and hides the player's `name`, which the
    // label below still uses.
    const button = (name: string, text: string, isWelcome: boolean) => (
      <Button
        name={name}
        text={text}
        look={isWelcome ? 'primary' : 'secondary'}
        size="small"
        style={{ width: 176 }}
        onTap={(tapped) => onAnswer(isWelcome, tapped)}
      />
    );
    this.append([
      <Box style={STAGE_SIZE}>
        <Scene makeDrawing={() => [{ x: -136, y: -44, scale: 0.7, parts: stage }]} />
        {figure}
        {isSupport && (
          <Icon name="support" icon="support" size={44} style={{ position: 'absolute', right: 6, top: 6 }} />
        )}
      </Box>,
      <Row gap={6} style={{ height: 34 }}>
        {make(VocationSign, { vocation })}
        <Label look="heavy" text={name} fit style={{ maxWidth: 144 }} />
      </Row>,
      <Label look="small" color={muted} text={`lv.${level}  ${guild}`} fit style={{ maxWidth: 180 }} />,
      <Row gap={6} style={{ marginBottom: 4 }}>
        <Icon icon="power" size={26} />
        <Label look="heavy" text={`Power ${MyUtils.formatNum2(power)}`} />
      </Row>,
      button('btnAccept', 'Accept', true),
      button('btnReject', 'Reject', false),
    ]);
  }
}
