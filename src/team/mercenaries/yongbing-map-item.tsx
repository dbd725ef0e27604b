/*
 * Builds the row of one raid from its table entry and the team registered for it, if there is one.
 * Two questions shape the row independently: whether `isLevelTooLow` locks the raid, and whether
 * `mercenariesOf` finds members in the team. The members become portraits in the middle, while the
 * lock decides what stands at the right end and what a tap on the row does. An open row leads on
 * to the registration dialog, which receives the same table entry.
 */
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Head } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import './icons';
import { mercenariesOf } from './mercenary';
import { makeRaidHead } from './raid-head';
import { isLevelTooLow, requiredLevel } from './registrable';
import type { YongbingRow } from './tables';

const { muted, bad } = textColor.vellum;

interface MapProps {
  row: YongbingRow;
  /** Registered team, which other players can hire. */
  team?: Body<'TeamDungeonMercenaryInfoList'>['list'][number];
  /** Called with each portrait, to animate a newly registered team. */
  onFace?: (face: Component, place: number) => void;
}

/** Row for a raid, with the team that the player has registered for it. */
export const YongbingMapItem = ({ row, team, onFace }: MapProps) => {
  const { id, mapName } = row;
  // Without a team this is an empty list, so the checks of its length below need no separate test
  // for a missing team.
  const members = mercenariesOf(team?.playerInfo ?? []);
  const isLocked = isLevelTooLow(row);
  // A locked row has no button, so a tap on the row itself gives the reason.
  const tellWhy = () => MsgManager.showText(`You can register partners here from Lv ${requiredLevel(row)}.`);
  return (
    <Row
      name={id}
      skin={members.length ? 'rowOwn' : 'row'}
      gap={14}
      style={{ height: 112, paddingLeft: 14, paddingRight: 16, paddingBottom: 4 }}
      onTap={isLocked ? tellWhy : undefined}
    >
      {makeRaidHead(row, 76, isLocked)}
      <Column grow={1} gap={6} style={{ minWidth: 0 }}>
        <Label look="heavy" text={mapName} fit />
        {members.length ? (
          <Row name="deployed" gap={4}>
            {members.map((member, i) => {
              // The portrait is made by hand because `show` has to be called on it and `onFace`
              // takes the component itself.
              const face = make(Head, { size: 48 });
              face.show(member);
              // The place counts from 0 in the order of `members`, so the third portrait reports
              // 2.
              onFace?.(face, i);
              return face;
            })}
          </Row>
        ) : (
          <Label
            look="caption"
            color={isLocked ? bad : muted}
            text={isLocked ? 'Insufficient CP' : 'No team yet'}
            fit
          />
        )}
      </Column>
      {isLocked ? (
        <Icon icon="lock" size={44} style={{ marginRight: 8 }} />
      ) : (
        <Button
          name="btnRegister"
          text="Register"
          look={members.length ? 'secondary' : 'primary'}
          size="small"
          style={{ width: 140, paddingHorizontal: 8 }}
          onTap={() => LayerManager.showDlgById(DialogName.YongbingRegisterDlg, row)}
        />
      )}
    </Row>
  );
};
