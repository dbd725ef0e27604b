/*
 * Shows what entering costs, from the dungeon's row and the way the team is formed. A free entry
 * noted in the player's data takes precedence over the tickets, whichever price would apply.
 */
import { GlobalData } from '../../core/record/global-data';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PriceLine } from '../price-line';
import { AllocationType } from '../rooms/fuben-manager';
import type { FubenRow } from '../tables';

const { muted, good } = textColor.vellum;

interface EntryCostProps {
  row: FubenRow;
  allocationType: number;
}

/** Row with the tickets that a dungeon costs now. The price is double if the player goes alone with partners. */
export const EntryCost = ({ row, allocationType }: EntryCostProps) => {
  const tickets = allocationType === AllocationType.Solo ? row.doubleTicket : row.tickets;
  const isFree = !!GlobalData.playerData.fbFreeEnterMap.get(row.id);
  // Hidden if entry is not free and the ticket list is empty. Only the first ticket is drawn, with
  // its amount converted to a number.
  return (
    <Row gap={10} justify="center" visible={isFree || tickets.length > 0} style={{ height: 56 }}>
      {isFree && [<Label color={muted} text="Today's first:" />, <Label look="heavy" color={good} text="Free" />]}
      {!isFree && tickets[0] && <PriceLine amounts={[[tickets[0][0], Number(tickets[0][1])]]} />}
    </Row>
  );
};
