/** Mail: its title, its text, and the attached items. */
type MailText = readonly [title: string, text: string, ...things: (readonly [tempId: string, count: number])[]];

/** Two mails for new characters, by faction: from the gatekeeper, and from the healer. */
export const welcomeMails: Readonly<Record<1 | 2, readonly (readonly [sender: string, ...MailText])[]>> = {
  1: [
    [
      'Captain Hale',
      'Welcome to Fernhollow',
      'You made it through the gate, which is more than the last three did.<br/><br/>Drink the red potion when it hurts, and the blue one when you are too tired for your skills. Keep off the mill road after dark, and if something growls, don’t growl back.<br/><br/>Hale',
      ['I0010001', 2],
      ['I0010002', 1],
    ],
    [
      'Orla the Healer',
      'A loaf for the road',
      'Nobody was ever healed on an empty stomach. I have tried.<br/><br/>Sit down while you eat. Chew. Come back in one piece, I am out of thread.<br/><br/>Orla',
      ['I0010004', 3],
    ],
  ],
  2: [
    [
      'Chieftain Garra',
      'You are seen',
      'I watched you climb up to us. You fell twice and swore only once. That is good.<br/><br/>The red potion is for wounds, the blue one for your skills. Bring back an empty bottle and a long story.<br/><br/>Garra',
      ['I0010001', 2],
      ['I0010002', 1],
    ],
    [
      'Sefa Smokeweaver',
      'The smoke says eat',
      'I asked the smoke what you need most. It smelled of cake, so here is cake.<br/><br/>If it burns your tongue, that is the pepper. If it burns your boots, run.<br/><br/>Sefa',
      ['I0010004', 3],
    ],
  ],
};

/** Mails for characters who have played for long, by mailbox. */
// biome-ignore format: a table, one row to a line
export const everydayMails: readonly (readonly MailText[])[] = [
  [
    ['About that boot', 'I found the other boot. It was on my foot.<br/><br/>Do you still want to sell yours?'],
    ['Thanks for the crypt!', 'Without you I would still be down in that crypt, and so would my hat.<br/><br/>The potions are for you. The hat stays with me.', ['I0010011', 2]],
    ['Gate raid on Thursday', 'We meet at the gate when the bell rings. Bring food, and somebody who can read maps.<br/><br/>Last time we raided a bakery.'],
    ['Your share of the hunt', 'We were two against three wolves, and one very angry goose. Here is your half.<br/><br/>The goose gets nothing.', ['I0030001', 4], ['I0030002', 2]],
    ['Lost: one brook boar', 'Our boar has run away. She answers to “Duchess”, and to nothing else.<br/><br/>If you meet her, please don’t hunt her. She has a cousin at the mill.'],
    ['I owe you', 'You paid the ferry for me, and I said that you would have it back tomorrow. That was in spring.<br/><br/>Here it is, with interest.', ['I0010001', 3]],
    ['Is the mill haunted?', 'My brother says yes, the miller says no, and the mill says “whooo”.<br/><br/>You have been inside. Who is right?'],
  ],
  [
    ['Found on the mill road', 'A boy found these stones and said that they were yours. He didn’t take a reward, but he did take a biscuit.', ['I0020005', 5]],
    ['The bridge is mended', 'You may cross the brook again. Please not all at once.'],
    ['A coin from the fountain', 'Once a year we empty the fountain. This coin had your name on it.', ['I0020006', 1]],
    ['The bell rang too early', 'On Tuesday the morning bell rang in the middle of the night. We have spoken with the bell, and with the owl who rang it.'],
  ],
];
