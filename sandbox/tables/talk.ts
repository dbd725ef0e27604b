/**
 * Holds the talk of simulated players: short scenes for several speakers, and single whispers
 * sorted by temper. Scenes are written as indented plain text, and parseScenes turns each block
 * into an array of Line objects while the module loads, so importers receive finished data.
 * Whispers skip the parser and stay plain strings. The four tempers tie the two together: they
 * name the speakers in scenes and are the keys of replies, openers and buyersWords. Words in
 * braces, such as {name}, pass through unchanged, and code that shows a text has to fill them in.
 */
export const tempers = ['helpful', 'dry', 'loud', 'shy'] as const;
/**
 * Derived from the array, so the names exist once as values and once as the type 'helpful' | 'dry'
 * | 'loud' | 'shy'. This rests on "as const" above: without it the array would be a string[],
 * Temper would widen to string, and the records keyed by it would no longer have to contain every
 * temper. After a fifth name is added to the array, replies, openers and buyersWords stop
 * compiling until each has an entry for it. Scenes give no such signal, because their speakers are
 * written inside strings.
 */
export type Temper = (typeof tempers)[number];
/** Speaker of a line: a simulated player with that temper, or the player who has found an item. */
export type Speaker = Temper | 'finder';

/**
 * One spoken line, as parseScenes builds it from a row such as "dry: What hay?", which becomes
 * part 'dry', text 'What hay?' and isLate false. A row of three dots never becomes a Line itself;
 * it survives only as isLate on the row after it. The fields are readonly because the parsed
 * objects are module constants shared by everyone who imports them: a changed text would stay
 * changed for the next showing. Fill in placeholders in a new string instead.
 */
export interface Line {
  readonly part: Speaker;
  /**
   * Never empty, and never with a line break, as it is the rest of a single trimmed row.
   * Placeholders are still in it: {name} in many lists, others only where they make sense, such as
   * {monster} in asides, {price} in auctionTalk or {notice} in guildTalk. Braces without a dollar
   * sign are ordinary characters in a template literal, so they reach this field as written. With
   * a dollar sign in front, JavaScript would evaluate them while the module loads, before there is
   * a player to name.
   */
  readonly text: string;
  /** The line comes after a pause. */
  readonly isLate: boolean;
}

export type Scene = readonly Line[];

/** Parses scenes, with an empty line between two of them. Three dots stand for a pause. */
const parseScenes = (text: string): readonly Scene[] =>
  text
    .trim()
    .split(/\n\s*\n/)
    .map((scene) => {
      // Trimming each row is needed although the whole text has been trimmed before. That first
      // trim reaches only the outer ends, and the separator stops at the last line break before a
      // scene, so all rows but the very first still carry their indentation: two spaces in
      // smallTalk, four inside guildTalk. With it, neither the pattern, which expects the speaker
      // at the start, nor the exact comparison with '...' would match. Blank rows can't turn up
      // within a scene, since a blank row is what ends one, and several in a row count as one
      // separator.
      const lines = scene.split('\n').map((line) => line.trim());
      return lines.flatMap((line, i) => {
        // The speaker is one run of word characters, directly followed by a colon and a space. The
        // match can't run on to a later colon, because \w doesn't cover the colon or the space:
        // "helpful: News from Cogwell: Pip's new lamp is perfectly safe!" gives 'helpful' and
        // keeps "Cogwell:" in the words. The first place of the result, the whole match, is
        // skipped. For a row that doesn't fit, exec returns null, and the empty array in its stead
        // leaves both names undefined instead of making the destructuring throw.
        const [, part, words] = /^(\w+): (.*)$/.exec(line) ?? [];
        // Rows without both pieces vanish silently. That is meant for the dots, but it also holds
        // for a long line wrapped onto a second row: the second half has no speaker and would be
        // lost, so each spoken line has to stay on one row. The cast checks nothing, neither when
        // compiling nor when running, so the word before the colon must be spelled exactly like a
        // temper or 'finder'. For the first row lines[-1] is undefined, which makes isLate false.
        // Two rows of dots in succession count as one pause, and dots at the end of a scene have
        // no effect.
        return part && words ? { part: part as Speaker, text: words, isLate: lines[i - 1] === '...' } : [];
      });
    });

/** Scenes for the channel "World", when nothing else happens. */
export const smallTalk = parseScenes(`
  loud: Selling boots, hardly walked in. One of them at least.
  dry: What happened to the other one?
  loud: A brook boar.

  shy: Is the mill road safe at night?
  dry: It is. You aren't.

  loud: I've bought the Glass Unicorn! How do I get on?
  helpful: You don't. It might break.
  loud: Then what does it DO?
  helpful: It costs a lot. It does that very well.

  shy: Does your Marble Stag turn its head at night, too?
  dry: It's made of marble.
  shy: I know. Does it?

  helpful: News from Cogwell: Pip's new lamp is perfectly safe!
  dry: Who says so?
  helpful: Pip. From the other side of the river bed.

  loud: Who asked Bertram the way to Mirefen?
  shy: Me.
  loud: And where are you now?
  shy: We don't know. But he makes good tea.

  shy: I miss your little ears. Be good until I'm back.
  shy: That was meant for my boar.
  dry: It says that it'll try.

  helpful: I have counted the goats for Kolo. There are forty.
  dry: Forty-one.
  helpful: I counted twice!
  dry: It stood behind you twice.

  loud: First hot, then not! Is this a fever that I've got?
  helpful: It is. Orla has Silverleaf for it, finely ground.
  loud: I'd go! But every time I go, the floor gets up to say hello!
  dry: Let's not hurry with that leaf.

  loud: Silent Barrow! We still need a healer!
  shy: I could heal.
  loud: Do you know your way about in there?
  shy: I have died in every room.

  loud: I'm a dwarf! The first blow of every fight just glances off!
  dry: And the second?
  ...
  loud: Is anybody passing by with a potion?

  shy: I'm a stonehorn. I can carry ten more things than you.
  helpful: And what do you carry?
  shy: Nobody has ever asked that. Wait, I have to look.

  loud: Whose Ember Stag is that beside the hay?
  ...
  loud: Whose Ember Stag is that where the hay was?
  dry: What hay?

  shy: When does the ferry leave from Cogwell?
  helpful: Not at all. The river moved away years ago.
  shy: And what is Tobin waiting for?
  helpful: So far nobody has had the heart to ask.

  dry: The caravan leaves Sunspire at dawn.
  loud: Tell them to wait! I'm running!
  dry: Walk. It's their eighth dawn.

  loud: Three refine stones, and the smith gives me DODGE!
  loud: I'm a paladin! I don't dodge! I STAND there!
  helpful: Give the smith a lucky coin and let him start again.
  loud: And when it's dodge again?
  helpful: Then I'd begin to dodge.

  loud: Buying Silverleaf, five gold each!
  dry: You're standing in it.
  loud: SIX gold each!

  shy: Hodge's bees say that I'll find something nice today.
  helpful: And, have you?
  shy: I've found the bees.

  shy: How does one get to Starfall Rim?
  helpful: North, until the maps end. There is soup there.
  dry: There is one spoon. Be early.

  loud: I've signed on with Captain Rook! We sail tomorrow!
  helpful: Can you swim?
  loud: Why does everybody ask me that?

  shy: I've had lunch at Ollo's, and now something on me hums.
  helpful: What does it say when you tap it?
  shy: "Please don't."

  dry: Whoever wore antlers in the barrow: I stood behind you.
  loud: Splendid, aren't they?
  dry: I hope so. They're all I've seen of it.

  helpful: Please buy nothing from Professor Fizzle that ticks.
  shy: Mine has stopped ticking.
  helpful: Since when?
  ...
  helpful: Hello?

  shy: Moki says that drumming is all in the pause. Dum. Dum.
  ...
  shy: DUM!
  dry: Thank you. I've just fallen off a wolf.

  loud: My crown whispers to me!
  shy: Is it very terrible?
  loud: It knows ALL the prices!

  helpful: Somebody has tied a wolf to the well. I have fed it.
  loud: That was my PRISONER!
  helpful: He's called Biscuit now.

  loud: Frostmere! You and me! At noon!
  dry: At noon there's lunch.
  loud: THEN AFTER LUNCH!
  dry: After lunch I'm very peaceful.

  shy: Hild has taught me one of their forty words for snow.
  helpful: How nice! Have you used it yet?
  shy: Once. I'm not to come back to Glasspeak.

  loud: Found a purse of gold!
  shy: I've lost one.
  loud: What did it look like?
  shy: Round. With gold in it.
  dry: Strange. Mine, too.

  shy: I have an iron chest and no key. Something rattles in it.
  dry: That's the key.

  dry: Sylvans take five steps to our four. What's the fifth for?
  shy: Waiting for you.

  helpful: Somebody healed me by the thorn ogre and left. Thank you!
  ...
  shy: You're welcome.

  loud: Dunn has pulled a boot out of the moor! For ten gold!
  helpful: Is it yours?
  loud: No, but it's a LEFT one!

  shy: What do the wolves do while nobody is looking?
  dry: Nothing. I've looked.

  loud: Will swap three cards of the cog moth for anything!
  helpful: What's wrong with them?
  loud: They look at me. Also from the back!

  dry: I've earned the title "Nobody at All".
  helpful: I can't see it anywhere.
  dry: You're too kind.

  loud: I'VE WON THE HOUR OF GLORY!
  ...
  dry: How was it?
  loud: Nobody told me that it's an HOUR!

  helpful: Fire in the camp tonight! Bring some bread and a song.
  shy: I only know the one with the nineteen verses.
  helpful: Bring some more bread.

  loud: Selling ten Blue Crystals, almost a present!
  shy: Oh, I'd like
  dry: Taken. Selling ten Blue Crystals, not at all a present.

  shy: Which end of a dust crawler do I hit?
  helpful: The one that bites.
  shy: And if both do?
  helpful: Then you've found the middle. Well done.

  helpful: Has anybody seen Keth the Scout?
  dry: No. He says hello.

  loud: The moths of Cogwell are staring in at my window again!
  helpful: Have you tried curtains?
  loud: They've brought their OWN!

  shy: The mushrooms in Hollowdeep are humming. What do I do?
  helpful: Hum along. That calms them.
  ...
  shy: They've stopped.
  dry: Now they're listening.

  loud: Fennick has been asking that oak for three days now!
  shy: And what does it say?
  loud: It wants to sleep on it!

  loud: For the last time: it's called Hearth Cake!
  dry: Bread.
  helpful: It heals both of you, dears.

  shy: I've sat down beside Old Camber, just for a moment.
  helpful: When was that?
  shy: Has there been a summer since?

  loud: House of ice for sale in Frostmere! Has to go by spring!
  dry: It will.

  dry: I fight with my grandfather's axe.
  shy: How lovely. Does he miss it?
  dry: He's level 60. He doesn't miss.

  loud: Who asked my Rose Boar why it smells of roses?
  shy: I only wanted to be nice.
  loud: Now it has locked itself in!

  loud: 99! I've rolled 99! It's MINE!
  shy: 100. Sorry. You can have it.
  loud: I don't want it! I want to have WON it!

  shy: Would anybody like to be my friend?
  loud: ME!
  shy: Oh. I haven't thought about what comes after that.

  loud: Whoever has blocked me: say something, if you dare!
  ...
  loud: ALL of you?

  shy: I think that the wind in Windgrass knows my name.
  dry: Everybody does. It's written above your head.

  shy: Is anybody awake?
  helpful: Yes! What is it?
  shy: Nothing. It's nicer like this.

  helpful: I keep a list of who owes me potions.
  loud: Is it long?
  helpful: It's mostly you.

  loud: I can drink three mana potions at once!
  helpful: Aren't you a warrior?
  loud: YES!
  helpful: Then please stop.

  shy: It says that players may fight each other in Frostmere.
  dry: Only if both want to.
  shy: Does the one who's running towards me know that?

  loud: What's the best weapon? Axe or hammer?
  dry: A friend with an axe.

  shy: I've done my first quest! I had to talk to Orla.
  helpful: Well done! How was it?
  shy: I'm still a little out of breath.

  dry: To whoever sings in the barrow: the King asks for another.
  loud: He LIKES it?
  dry: He'd like another. Any other.

  helpful: Does anybody need a hand in Mirefen?
  loud: ME! IT'S UP TO MY KNEES!
  helpful: That isn't so bad.
  loud: I WENT IN HEAD FIRST!

  dry: A tinker has mended my sword. Now it plays a tune.
  shy: Is it a nice one?
  dry: The wolves know the words.

  loud: I've just died for the hundredth time!
  shy: Congratulations.
  loud: Thank you! It felt like the first!

  helpful: Sahir takes stories for money. I got a lantern for mine.
  dry: What was it about?
  helpful: How I lost my lantern.

  dry: There's a brook boar here that wears a boot.
  loud: Left or right?
  dry: It's trying both.

  helpful: It's raining in Cogwell, but only over one house.
  dry: Pip's?
  helpful: "Umbrella test", says the sign. Said the sign.

  loud: Who wants to hear how I beat the Barrow King?
  ...
  shy: I do.
  loud: I haven't yet! But it's nice of you to ask!

  shy: The ogres in Thornmoor have learned to knock.
  helpful: You haven't let one in?
  shy: It seemed rude not to. It takes its tea without the cup.

  dry: I've read every sign in Oakhollow, aloud.
  helpful: What do they say?
  dry: "Quiet, please."

  helpful: Dissolve what you don't wear: it turns into Star Dust.
  loud: I've dissolved everything!
  helpful: Then you should have a lot of dust.
  loud: And very cold knees!
`);

/** Scenes for the channel "Nearby", by simulated players who stand there. */
export const asides = parseScenes(`
  loud: That's my {monster}! I saw it first!
  dry: It saw you first. Discuss it with each other.

  shy: Am I in your way?
  helpful: Not at all. Am I in yours?
  ...
  shy: We could both go left.

  dry: Nice and quiet here.
  loud: YES, ISN'T IT!

  shy: Did you hear that?
  dry: My stomach.
  ...
  shy: And that?
  dry: Not my stomach.

  shy: Look, that's {name}.
  helpful: Go on, say hello!
  shy: I've waved. On the inside.

  loud: One {monster}? I could take five of them!
  dry: I'd turn round now.

  helpful: Careful, that one bites!
  loud: I bite back!
  helpful: I was talking to the {monster}.

  shy: That stone over there looks like a {monster}.
  dry: It is one. Walk. Don't run.
  ...
  dry: Now run.

  loud: Race you to that bush!
  ...
  loud: I WON!
  dry: I wasn't running.

  shy: Excuse me, is this the end of the queue?
  helpful: Which queue?
  shy: I've been standing here since yesterday.

  loud: Which way is north?
  dry: Behind you.
  ...
  loud: And NOW?

  helpful: {name}, there's a leaf in your hair.
  shy: That's mine. I've looked for it everywhere.

  loud: Shh! I'm SNEAKING!
  dry: Up on whom?
  loud: On EVERYBODY!

  shy: I've brought bread for two.
  helpful: How nice! Who is the other one?
  shy: I haven't got that far.

  helpful: Your boots are untied.
  loud: I'm FASTER like that!
  ...
  loud: Ow.

  dry: I said that I'd wait here.
  shy: For whom?
  dry: That was never said.
`);

/** Scenes after a player has found an Epic item and shown it to everybody. */
export const findTalk = parseScenes(`
  loud: {thing}? I have farmed that moth for a week!
  finder: It likes me.
  loud: It has never MET you!

  shy: Oh! May I hold it?
  finder: Of course.
  ...
  finder: I'd need it back now.

  dry: What did you have to do for it?
  finder: I tripped over it.
  dry: I trip over things all day. Roots, mostly.

  loud: I'll give you my boar for it!
  finder: Which boar?
  loud: You'd have to catch it first!

  helpful: Congratulations! Does it fit?
  finder: If I don't breathe.
  helpful: Nobody breathes in a dungeon.
`);

/** Scenes after a player has reached level 10, 20 and so on. */
export const levelTalk = parseScenes(`
  helpful: {name} is level {lv}!
  loud: Already? I sold {name} the very first boots!
  dry: Both of them?

  dry: Level {lv}. The wolves have held a meeting about {name}.
  shy: What have they decided?
  dry: To move.

  loud: Level {lv}! Three cheers for {name}! Hip, hip!
  ...
  shy: Hooray.
  loud: That was ONE!

  helpful: Level {lv}, {name}! What was the hardest part?
  loud: THE THIRD WOLF!
  helpful: I was asking {name}.
  loud: I was there! I was UNDER it!
`);

/** Events that members of a guild talk about. */
export type GuildCause =
  | 'joins'
  | 'leaves'
  | 'expelled'
  | 'applies'
  | 'appointed'
  | 'donates'
  | 'boss'
  | 'gear'
  | 'notice'
  | 'rises'
  | 'grows'
  | 'comes'
  | 'sleeps'
  | 'signsUp'
  | 'fights'
  | 'sweeps'
  | 'holds'
  | 'wins'
  | 'loses'
  | 'vault'
  | 'idle';

/** Scenes for the channel "Guild", by its members. {loud} and the like stand for the member with that temper. */
export const guildTalk: Readonly<Record<GuildCause, readonly Scene[]>> = {
  joins: parseScenes(`
    helpful: Welcome, {name}! The kettle is on.
    dry: Don't let {loud} near the kettle.
    loud: It was ONE time!

    loud: {name} is in! Hide the good biscuits!
    shy: They are hidden.
    loud: Where?
    shy: I'm not going to say that aloud.

    dry: Welcome, {name}. The rules are on the wall.
    shy: The wall fell over.
    dry: Then there are no rules.

    helpful: Hello, {name}! Take any chair but the green one.
    loud: What's wrong with the green one?
    helpful: You were, dear. On Tuesday.
  `),
  leaves: parseScenes(`
    shy: {name} has gone.
    dry: And the good ladle?
    shy: Has gone, too.

    helpful: Farewell, {name}! The door stays open.
    dry: It has to. It's broken.
  `),
  expelled: parseScenes(`
    loud: {name} is OUT! What was it?
    dry: I didn't ask.
    shy: I heard something about soup.
  `),
  applies: parseScenes(`
    helpful: {name} writes: "I am quiet and eat little."
    loud: Take him. Take him NOW!

    dry: {name} writes: "I have my own chair."
    helpful: That settles it.

    shy: {name} would like to join. The letter smells of fish.
    dry: Is there a fish in it?
    shy: There was.

    loud: {name} writes: "I can carry eleven shields!"
    dry: Why?
    loud: It doesn't SAY why!

    helpful: {name} asks whether we are the nice ones.
    dry: What did you answer?
    helpful: That I'd ask round.
  `),
  appointed: parseScenes(`
    loud: Three cheers for {name}! Do we have to bow now?
    dry: You may fall over, as always.

    shy: {name} is somebody now.
    helpful: {name} was somebody before, dear.
    shy: But now it's written down.
  `),
  donates: parseScenes(`
    helpful: {name} is buying the roof.
    shy: I can see the sky through the roof.
    dry: Then that was the right part.

    loud: {name} gives and GIVES!
    dry: Quick, say thank you, before it stops.

    shy: I counted the purse, and there is more in it than before.
    helpful: That was {name}.
    shy: Oh. I had begun to believe in myself.
  `),
  boss: parseScenes(`
    loud: And down he goes! Chests are open!
    shy: Mine had a sock in it.
    dry: That is a legendary sock.

    helpful: {boss} has fallen! Is everybody whole?
    dry: Nearly. Who has my left boot?
    loud: {boss} has! GO AND ASK!

    shy: Is {boss} really down?
    dry: I have sat on it for a while now.
    shy: Then I'll come out.
  `),
  gear: parseScenes(`
    loud: {thing}? Who puts such a thing into a BANK?
    dry: Somebody with a better one.

    shy: {thing}! May one stroke it?
    helpful: Only with clean hands.
    ...
    shy: I'm back. They were clean before, you know.

    dry: {name} has put the {thing} into the bank.
    loud: I'd have SLEPT with it!
    dry: That's why nobody lends you swords.
  `),
  notice: parseScenes(`
    dry: "{notice}" Who wrote that?
    helpful: Somebody who can spell.
    dry: So none of us.

    loud: There's something NEW on the board!
    shy: "{notice}"
    loud: Read it again, but with feeling!

    helpful: Please read the board, all of you: "{notice}"
    dry: I've read it. What's a board?
  `),
  rises: parseScenes(`
    helpful: {name} is level {lv}! There will be cake.
    loud: There WAS cake!

    dry: Level {lv}, {name}. Does it hurt?
    finder: Only on the stairs.
  `),
  grows: parseScenes(`
    loud: We're level {lv}! All of us! At ONCE!
    dry: I feel nothing.
    helpful: Look up. The hall has grown.

    shy: Level {lv}. Does that mean more members?
    helpful: Seven more!
    shy: I'll need a thicker curtain.
  `),
  comes: parseScenes(`
    helpful: There you are, {name}! Have you eaten?

    loud: {name} IS HERE!
    dry: We had hoped that you'd sneak in, {name}. It was so quiet.

    shy: Hello, {name}. I kept your place warm.
    dry: The cat did.
  `),
  sleeps: parseScenes(`
    finder: Good night, all of you.
    helpful: Good night! Wear socks!

    finder: I'm off to bed.
    loud: SLEEP WELL!
    dry: Not any more.

    finder: I only close my eyes for a moment.
    dry: See you tomorrow, then.
  `),
  signsUp: parseScenes(`
    helpful: We sign up today. Who has a clean shirt?
    dry: Define clean.

    loud: A DUEL! Who's in?
    shy: What if I only hold the coats?
    loud: Then you hold them with HONOUR!
  `),
  fights: parseScenes(`
    helpful: It's {foe} today. Be polite.
    loud: I'll be polite very HARD!

    dry: {foe}. I know their cook.
    shy: Is he dangerous?
    dry: I've eaten there.
  `),
  sweeps: parseScenes(`
    helpful: Three to nothing? Leave some for us.
    dry: {name} won't.

    loud: {name} has won ALL THREE!
    shy: Would you sign my shield? Then I'd know which side is the front.
  `),
  holds: parseScenes(`
    finder: They came for my boots.
    dry: And?
    finder: Now I have four.

    finder: I've held my ground!
    dry: It's only sand.
    finder: It's my sand.

    finder: Somebody wanted to fight me.
    helpful: Are you hurt?
    finder: I don't know. I slept through most of it.
  `),
  wins: parseScenes(`
    loud: WE WON! {foe} can keep the chairs!
    dry: They were our chairs.
  `),
  loses: parseScenes(`
    dry: {foe} has won.
    helpful: They needed it more.
    shy: Did they?
  `),
  vault: parseScenes(`
    shy: Mine says "pull".
    dry: Mine says "push".
    loud: Mine says YOUR NAME!

    helpful: The vault is open! One at a time, please.
    loud: I AM one at a time!
  `),
  idle: parseScenes(`
    shy: Who has drawn a moustache on our banner?
    loud: It SUITS it!
    shy: I didn't say that it doesn't.

    helpful: There are forty spoons in our kitchen, and no fork.
    dry: We're a peaceful guild.

    loud: Who is for a song? All verses!
    dry: Who is for a guild war?

    shy: I've swept the hall.
    helpful: How kind of you! With what?
    shy: We have no curtains any more.

    dry: Somebody sits in the leader's chair when nobody looks.
    shy: How do you know?
    dry: It's still warm, and there are crumbs in it. Small ones.

    helpful: It's my turn to cook. Any wishes?
    loud: MEAT!
    dry: Somebody else.

    loud: I've taught our banner to wave!
    dry: That's the wind.
    loud: Then I've taught the WIND!

    shy: How many are we, really?
    helpful: Count the bowls.
    shy: Nineteen. And one with a name on it that growls.

    dry: Our treasurer says that we're rich.
    shy: And where is the treasurer?
    ...
    dry: That's a good question.
  `),
};

/**
 * Topic of a player's message. The last three are questions that simulated players can answer: about items, people and
 * places.
 */
export type Topic =
  'greeting' | 'thing' | 'place' | 'thanks' | 'farewell' | 'remark' | 'question' | 'find' | 'meet' | 'visit';

/** Scenes that answer a player's message to everybody. */
export const reactions: Readonly<Record<Topic, readonly Scene[]>> = {
  greeting: parseScenes(`
    helpful: Hello, {name}! Bread to the left, monsters to the right.

    loud: {name}!!!
    dry: That was the quiet version, {name}. Welcome.

    shy: Hello, {name}.
    ...
    shy: I was first! Did you see that?
  `),
  question: parseScenes(`
    helpful: I'd ask at the gate.
    shy: I did. They sent me to you.

    loud: I know that! Wait!
    ...
    loud: No.

    helpful: Left at the well, {name}.
    dry: That wasn't the question.
    helpful: It's still where I'd start.

    shy: I've always wanted to ask that.
    loud: ME TOO!
    dry: Three of us, and no idea. That's almost a guild.

    dry: Old Quillon knows.
    shy: Does he tell?
    dry: Bring a chair.

    dry: That's the kind of question that Pip asks before the bang.
  `),
  find: parseScenes(`
    helpful: {what}? Go to {place}, there are plenty.
    dry: Fewer, once {name} has been there.

    dry: {place}. Follow the noise.
    helpful: {what}: {place}, a little way off the camp.

    loud: {what}! {place}! I have the bruises to prove it!
  `),
  meet: parseScenes(`
    helpful: {what}? In the camp of {place}, {name}.
    dry: They never sit down there. I've watched.

    shy: I saw {what} in {place} this morning. I hid.
    dry: From whom?
    shy: I always hide first.
  `),
  visit: parseScenes(`
    helpful: {what} is for level {lv} and up, {name}.
    loud: I went there MUCH earlier!
    helpful: And we carried you back.

    dry: {what}? From level {lv} on they let you live there.
  `),
  thing: parseScenes(`
    loud: {thing} for {name}! I was standing right beside it!
    dry: You were lying right beside it.

    shy: {thing}... I've dreamed of that one.
    helpful: Ask {name} for a closer look.
    shy: No, no. In the dream it was heavier.

    helpful: That's a fine piece, {name}. Off to Brannoch with it.
    dry: He'll say that it squeaks.
  `),
  place: parseScenes(`
    loud: Stay there, {name}! I'm coming!
    ...
    loud: Which way up do you hold this map?

    shy: Is it nice there?
    dry: {name} is there. It'll do.
  `),
  thanks: parseScenes(`
    shy: You're welcome, {name}.
    dry: What have you done?
    shy: I was in the way, but from the right side.
  `),
  farewell: parseScenes(`
    helpful: Good night, {name}!
    dry: It's noon.
    helpful: Not for {name}.

    loud: WHO'S LEAVING?
    shy: {name}.
    loud: Already? I'd only just started to listen!
  `),
  remark: parseScenes(`
    loud: HEAR, HEAR!
    shy: What did {name} say?
    loud: No idea!

    helpful: That's what I always say.
    dry: I've never heard you say that.
    helpful: Because you always talk then.

    shy: I've read that twice now.
    dry: I'm at three. It gets better.
  `),
};

/** Whispers that answer a player: for the first message, the second, the third, and so on from the start. */
export const replies: Readonly<Record<Temper, Readonly<Record<Topic, readonly string[]>>>> = {
  helpful: {
    greeting: [
      'Oh, hello! I was just thinking of lunch.',
      'Hello again! Lunch was lovely.',
      'And hello once more. Is everything all right, {name}?',
    ],
    question: [
      'Hm. Ask me again after this wolf.',
      'The wolf has won. What was it?',
      "I've asked around. Nobody knows, but now they all wonder.",
    ],
    thing: [
      "{thing}? Don't sell that. Sell me that.",
      'Good find! Keep it dry, and away from Pip.',
      "You've a nose for such things. I find most with my toes.",
    ],
    place: [
      "Stay there. If it growls, don't stay there.",
      '{place}! Say hello to whoever cooks there. Eat nothing.',
      "I'm on my way. I've been on my way since you last wrote.",
    ],
    thanks: ['Any time. Except now, there is a boar.', "Don't mention it. Or do, to my mother."],
    farewell: ['Take care, and eat something!', 'See you at the fire.'],
    remark: [
      'Tell me more. This potion needs another minute.',
      'And what did you do then?',
      "I'd have done just the same. Only with more screaming.",
    ],
    find: ['{what}? There are plenty in {place}. Mind your ankles!'],
    meet: ['{what} is in the camp of {place}. Give my best regards!'],
    visit: ["{what}? From level {lv} on. I'd take bread along."],
  },
  dry: {
    greeting: ['Hello.', 'Still hello.', 'We could do this for years. My brother and I do.'],
    question: [
      'Yes. Unless it was the other kind of question.',
      'Same answer, but slower.',
      'Ask Quillon. Bring a chair.',
    ],
    thing: [
      '{thing}. I had one. We parted as friends.',
      'Does it come in grey?',
      "I'm beginning to think that you only write to me for my taste.",
    ],
    place: [
      "I know {place}. It knows me, too. I'll stay here.",
      'Closer than last time. Should I worry?',
      'By evening you will be standing behind me, I suppose.',
    ],
    thanks: ["I'll put it on the list.", 'Now we are even. I had broken something of yours.'],
    farewell: ["I'll be here. I always am. It's a living.", 'Mind the step.'],
    remark: ['I see.', 'I still see.', "That's the nicest line today. It has been a slow day."],
    find: ['{place}. You will smell them first.'],
    meet: ['In {place}, in the camp. Since before there was a camp.'],
    visit: ['Level {lv}. Or any level, for a short visit.'],
  },
  loud: {
    greeting: [
      '{name}! I was just telling everybody about you!',
      'YOU AGAIN! How wonderful!',
      'One more hello and I come over and shake your hand!',
    ],
    question: [
      'OF COURSE! What do you mean?',
      "I've shouted your question into the gorge! No answer yet!",
      'The gorge has answered! It wants to know the same!',
    ],
    thing: [
      '{thing}? Who did you have to fight for THAT?',
      'Put it on! Put it ON!',
      "STOP SHOWING ME THINGS! No! Don't stop!",
    ],
    place: ["{place}! I'M COMING!", "I'm there! WHERE ARE YOU?", 'Oh! You meant the OTHER end of {place}!'],
    thanks: ['HA! For you any time!', 'I told you that I can be useful! I told EVERYBODY!'],
    farewell: ['BYE! BYE!', 'Is it that late? I have to shout at somebody at six!'],
    remark: ['HA!', "I've read it to everybody here! They clapped!", 'One of them is still crying!'],
    find: ['{what}! In {place}! Leave some for me!'],
    meet: ["{place}! Just shout {what}! That's how I do it!"],
    visit: ['Level {lv}! I went with 5! The best minute of my life!'],
  },
  shy: {
    greeting: [
      'Oh. Hello.',
      "That's twice in one day. I'll write it down.",
      "Hello. I had something clever ready, and now it's gone.",
    ],
    question: [
      "I'm not sure. I'm mostly not sure.",
      'I looked it up. There was a pretty leaf in the book.',
      'If I say yes, do I have to come along?',
    ],
    thing: [
      "It's beautiful. I wouldn't dare to hit anybody with it.",
      '{thing} suits you. I mean, I suppose it does.',
      'I found a spoon once.',
    ],
    place: [
      'It looks lonely there. Nice.',
      'I could come. If you like. Or not.',
      'I was there. You had just left. I waved anyway.',
    ],
    thanks: ["It was nothing. Really, I don't know what I did.", "Now I'm blushing. Luckily I wear a helmet."],
    farewell: ['Bye. That was nice. I talked a lot today.', 'Good night. Or day. Whatever you have there.'],
    remark: ['Oh.', 'I had to sit down for a moment.', "I'm glad that you tell me such things."],
    find: ['In {place}. I could point at them, from far away.'],
    meet: ["In {place}. Say hello from me! No, wait. Don't."],
    visit: ["I'd wait until level {lv}. But I always wait."],
  },
};

/** Whispers of a friend who hasn't heard from the player for a while. */
export const openers: Readonly<Record<Temper, readonly string[]>> = {
  helpful: [
    "{name}! Have you eaten? I've baked for six, and we are one.",
    'Are you still alive? I only ask because of the soup.',
    'If you need a hand: I have two. One holds a ladle.',
  ],
  dry: [
    "Nothing happens here. I thought that you'd like to know.",
    'Somebody has asked for you. I said that you were taller.',
    "It's quiet. Have you broken something?",
  ],
  loud: [
    '{name}! GUESS WHERE I AM!',
    "I've just told a wolf about you! It ran away!",
    'Quick: what rhymes with "barrow"?',
  ],
  shy: [
    "You needn't answer. I only wanted to see whether it works.",
    'I saw a cloud that looked like you. From the side.',
    "I've practised your name with the drum. It's short.",
  ],
};

/** Scenes for the channel "World" about the auction. */
export const auctionTalk = {
  tooDear: parseScenes(`
    shy: {price} for the {thing}?
    helpful: That's good work!
    dry: For that money I expect dinner, too.

    loud: Has anybody seen what {name} wants for the {thing}? {price}!
    dry: Perhaps only the price is for sale.

    dry: The {thing}. {price}.
    loud: Who PAYS that?
    dry: Nobody. That's why you can still look.
  `),
  bargain: parseScenes(`
    loud: Half price! What is wrong with it?
    dry: You have bought it.

    loud: HALF PRICE at the auction, and I was FIRST!
    helpful: How lovely! What is it?
    loud: I'll LOOK!

    dry: Somebody at the auction has just sold at half the price.
    shy: Where? What?
    dry: Gone. I only thought that you should know the feeling.
  `),
};

/** Whispers of a player who has bought an item from the player. */
export const buyersWords: Readonly<Record<Temper, readonly string[]>> = {
  helpful: [
    'Your old {thing} and I get along. There is still a pull towards boars.',
    "I've bought the {thing} from you! If you ever want to visit, there is cake.",
  ],
  dry: [
    "Your old {thing} and I get along. We don't talk much.",
    'The {thing} from you: as described. I had hoped for worse.',
  ],
  loud: ['I have your {thing}! LOOK AT ME! No, over HERE!', 'Your {thing}! MY {thing}! I have told EVERYBODY!'],
  shy: [
    'Your old {thing} and I get along. I think. We both look at the floor.',
    "I've bought the {thing} from you. Twice I went away again. Then I ran.",
  ],
};

/** Scenes for the channel "World" about seasonal events. */
export const feastTalk = {
  grandPrize: parseScenes(`
    loud: {name} has found it!
    shy: Under which one?
    dry: Under the one beside mine.
  `),
  fullBeast: parseScenes(`
    loud: Did you hear that?
    shy: My stomach.
    dry: That wasn't your stomach.
  `),
  lastDay: parseScenes(`
    loud: Who still has {coins}?
    shy: I ate mine.
    helpful: You did what?
  `),
};

/** Scenes about the games in the tavern. */
export const gameTalk = {
  greatFish: parseScenes(`
    loud: {name} has caught The One That Got Away!
    dry: So it can't be that one.
  `),
  firstAngler: parseScenes(`
    shy: Who is {name}?
    dry: The one with the wet sleeves.
  `),
  fastHands: parseScenes(`
    loud: {name} tidies faster than I make a mess.
    dry: Nobody does.
  `),
};
