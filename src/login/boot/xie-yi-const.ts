/** User agreement and privacy policy. Both are samples: the publisher of the game replaces them with the real texts. */
export const XieYiConst = {
  vuskUserXieyi: `Welcome to Vellicorn. This agreement says what you can expect from us and what we expect from you. Please read it before you play. By ticking the box and entering the game you accept it.

1. Who we are
Vellicorn is an online game, published by the company named at the foot of the start screen ("we"). "You" are the person who plays. If you are under age in the country where you live, please read this together with your parents: they agree for you, and they may ask us at any time to close your account.

2. Your account
You enter the game through the app, the host or the page in which it runs. The account belongs to you alone. Please don't sell it, lend it or buy one from somebody else, since we can't tell then whose it is. Keep your password to yourself: nobody from our team will ever ask you for it, in the game or outside. If you believe that a stranger has used your account, tell the customer service at once, and we will lock it until things are clear.

3. What you may do
You may play the game for your own pleasure, take pictures and films of it, and show them to others. You may not change the program, read its messages in order to gain an advantage, or let a machine play in your place. You may not copy the game's pictures, music and texts for other purposes, unless we have allowed it in writing.

4. How we treat each other
Behind every character there is a person. Insults, threats, fraud and advertising have no place in the chat, in names, in guild notices or in messages. If you forget this, we remind you once. After that we may mute a character, rename it, or close the account for a time or for good, depending on what has happened. Tell us about it under Settings, Feedback.

5. Things in the game
Characters, gear, coins and diamonds exist in the game only. You get the right to use them there, not ownership of them, and they can't be changed back into money. We may change what things do when the balance of the game asks for it, and we say so in the notices beforehand.

6. Purchases
The game can be played without paying. Some things cost real money: the price is shown before you pay, and the payment goes through the shop of your device or host, under its own rules. What you have bought arrives within a few minutes. If it doesn't, write to the customer service and name the number of the order. Where the law gives you the right to withdraw from a purchase, you have it here as well.

7. When the game stands still
We look after the servers day and night. Even so there are times of maintenance, which we announce, and disturbances, which we can't. We bring back what was lost through our fault as far as our records allow. If the game ever has to close, you will hear of it at least sixty days before, and from that day on nothing is sold any more.

8. Who answers for what
We answer for damage that we cause on purpose or through gross carelessness, and for what the law says can't be excluded. We don't answer for what other players say, for the connection between your device and our servers, or for programs of others that you use beside the game.

9. Changes
The game grows, and so may this agreement. We show you a new version before it counts. If you don't agree with it you can leave, and take along what the privacy policy promises you.

10. Last words
If one sentence of this agreement should be invalid, the others stay as they are. The law of the country in which we have our seat applies, as far as the law of your own country doesn't protect you better. Questions are welcome: write to us under Settings, Feedback.`,

  vuskYinSi: `Your data are yours. This page says which of them we need so that you can play Vellicorn, what we do with them, who else sees them, and how you get them back or have them deleted.

1. What we know of you
When you enter, the app or host in which the game runs tells us a number by which we know you again, and with some hosts the name and picture that you show there. We don't learn your password. We note when you play, on which server and with which character, what you buy, and what you write in the chat. Your device tells us its kind, the size of its screen, its language and its address on the internet, as every device does that opens a page.

2. What we need it for
With your number we find your characters. With the times and steps of the game we see where players get lost or bored, and mend it. Chat messages are kept for ninety days, so that we can look into complaints about insults and fraud. Purchases are kept as long as the tax law wants it. The address helps to keep out programs that pretend to be players.

3. What we don't do
We don't sell your data. We don't read what is on your device beside the game: no contacts, no photographs, no messages. We don't ask where you are. There is no advertising of others in the game that could follow you elsewhere.

4. What lies on your device
The game stores a few small things there: your settings, the last notice that you have read, whether you have agreed to the terms, and pictures and tables that would otherwise have to be fetched each time. Deleting the game deletes them as well.

5. Who else sees something
Other players see your character, its name, its deeds and what you write to them. The shop of your device or host handles payments and tells us only that you have paid. The company that runs our servers keeps the data in our name and may do nothing else with them. Courts and authorities get what the law obliges us to give, and no more.

6. Children
Who is younger than the age shown on the start screen should not play without the parents. If we learn that a child has made an account without their consent, we close it and delete its data. Parents can ask us at any time what is stored about their child.

7. How long we keep things
As long as you have an account, your characters stay, even if you are away for years. When you delete the account, it sleeps for fourteen days, in which you may change your mind. After that, everything that belongs to you is erased within a month, except for what we must keep by law.

8. How we protect it
Everything between your device and our servers travels encrypted. Only people who need it for their work can look at players' data, and each look is noted. Should anything ever get into the wrong hands, we tell you without delay, and say what to do.

9. Your rights
You may ask what we know of you, get a copy of it, have mistakes corrected and data deleted, and object to what you don't like. You may take back your consent at any time: untick the box on the start screen, or delete your account in the settings. If you think that we do something wrong you may turn to the authority for data protection in your country, but we would be glad if you wrote to us first.

10. Changes and questions
When this policy changes, the game shows you the new version before you enter. Whoever has questions reaches the people responsible for data protection through the customer service in the settings. They answer within a week.`,
} as const;
