/*
 * Redeems gift codes: a request is matched with the table, recorded for the account and answered
 * with a mail that holds the gifts.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { makeItem } from '../../items/item.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { mailItems } from '../../social/mail.ts';

const UNKNOWN = addReason(10761, 'Nobody knows this code.');
const EXPIRED = addReason(10762, 'This code has expired.');
const USED = addReason(10763, 'You have used this code already.');

interface GiftCode {
  gifts: readonly (readonly [tempId: string, count: number])[];
  hasExpired?: boolean;
}

const giftCodes: Readonly<Record<string, GiftCode>> = {
  PANCAKES: { gifts: [['I0020020', 10]] },
  STALEBREAD: { gifts: [], hasExpired: true },
};

/** Redeems a code, once for each account. */
on(MsgId.C2S_761, ({ account, role }, { str }) => {
  // Spaces around the word and its case don't matter, so keys in the table must be in capitals.
  const word = str.trim().toUpperCase();
  const code = Object.hasOwn(giftCodes, word) ? giftCodes[word]! : refuse(UNKNOWN);
  if (code.hasExpired) refuse(EXPIRED);
  const uses = tallyOf(`code ${word}`, account!, 'ever');
  if (uses.count) refuse(USED);
  // Counted before the mail is made, so the same account is refused from then on.
  uses.count++;
  mailItems(role, {
    box: 1,
    sender: 'The Storekeeper',
    title: `Your code: ${word}`,
    text: 'Somebody has told you a good word. Here is what it was worth.',
    items: code.gifts.map(([tempId, count]) => makeItem(tempId, count)),
  });
  // The number of different gifts, not of pieces: ten of one item give 1.
  return { intValue: code.gifts.length };
});
