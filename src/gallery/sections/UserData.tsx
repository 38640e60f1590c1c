/*
 * Shows the signed-in user, a like count and the last received chat messages, and offers buttons
 * that sign in, like and post. Three subscriptions fill the state, while the buttons go through
 * `run`, which puts a failure on the screen as text. The sign-in functions set no state
 * themselves: a new user reaches `uid` through the auth listener.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Card } from '@/components/Card';
import { Input } from '@/components/Input';
import { appleAuth } from '@/platform/appleSignIn';
import { auth, AppleAuthProvider, GoogleAuthProvider, onAuthStateChanged, signInWithCredential } from '@/platform/auth';
import { limit, onSnapshot, query, type QueryDocumentSnapshot, setDoc } from '@/platform/documents';
import { GoogleSignin } from '@/platform/googleSignIn';
import { onValue } from '@/platform/realtime';
import { GENERAL_CHAT_ID, getChatDocs, getLikeRef, getSendMessageDoc } from '@/services/paths';
import { writeLike } from '@/services/userData';
import { BodyText, H3, SmallText } from '@/theme/texts/texts';

const room = { collection: 'chat', idCollection: GENERAL_CHAT_ID };
const like = { collection: 'news', id: '_', idLike: 'gallery' };

async function withGoogle() {
  const { data } = await GoogleSignin.signIn();
  // Without a token the function ends quietly: nobody is signed in and no problem is shown.
  if (data?.idToken) await signInWithCredential(auth(), GoogleAuthProvider.credential(data.idToken));
}

async function withApple() {
  const scopes = [appleAuth.Scope.EMAIL, appleAuth.Scope.FULL_NAME];
  const answer = await appleAuth.performRequest({
    requestedOperation: appleAuth.Operation.LOGIN,
    requestedScopes: scopes,
  });
  if (answer.identityToken) {
    // Token and nonce belong to the same answer, so they are handed over together.
    await signInWithCredential(auth(), AppleAuthProvider.credential(answer.identityToken, answer.nonce));
  }
}

const post = (uid: string | null, message: string) =>
  setDoc(getSendMessageDoc(room), { uid, created_at: Date.now(), message });

/** Accounts, a live chat room and a like, straight from the services. */
export default function UserData() {
  const [uid, setUid] = useState<string | null>(null);
  const [messages, setMessages] = useState<QueryDocumentSnapshot[]>([]);
  const [count, setCount] = useState(0);
  const [text, setText] = useState('');
  const [problem, setProblem] = useState('');

  // Each of these effects returns what its subscribe call returns, which React runs as the cleanup
  // on unmount.
  useEffect(() => onAuthStateChanged(auth(), (user) => setUid(user?.uid ?? null)), []);
  useEffect(() => onSnapshot(query(getChatDocs(room), limit(4)), ({ docs }) => setMessages(docs)), []);
  // A value of null counts as 0.
  useEffect(() => onValue(getLikeRef(like), (value) => setCount(Number(value.val() ?? 0))), []);

  // Builds a press handler that clears the last problem before it starts the work. The `catch`
  // sees rejections, so `work` has to return a promise rather than throw on the spot.
  const run = (work: () => Promise<unknown>) => () => {
    setProblem('');
    work().catch((error: unknown) => setProblem(String(error)));
  };
  const send = async () => {
    // Empties the field before the wait; `text` below is still this render's value, so the typed
    // message is what gets posted.
    setText('');
    await post(uid, text);
  };

  return (
    <View style={{ gap: 16 }}>
      <Card style={{ gap: 12 }}>
        <H3 testID="user">{uid ?? 'Nobody is signed in'}</H3>
        <buttons.ButtonTitle title="Sign in with Google" onPress={run(withGoogle)} />
        <buttons.ButtonTitle title="Sign in with Apple" onPress={run(withApple)} />
        <buttons.ButtonTitle
          title={`Likes: ${count}`}
          onPress={run(() => writeLike({ ...like, userId: uid ?? '' }, count === 0))}
        />
        <SmallText testID="problem">{problem}</SmallText>
      </Card>
      <Card style={{ gap: 8 }}>
        <H3>General chat</H3>
        {messages.map((message) => (
          <BodyText key={message.id}>
            <Text style={{ fontWeight: '700' }}>{String(message.data().uid)} </Text>
            {String(message.data().message)}
          </BodyText>
        ))}
        <Input placeholder="Your message" value={text} onChangeText={setText} />
        <buttons.ButtonTitle title="Send" onPress={run(send)} />
      </Card>
    </View>
  );
}
