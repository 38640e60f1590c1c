import { Alert, type AlertButton } from '@/platform/alert';
import { auth } from '@/platform/auth';

type Answer = Omit<AlertButton, 'onPress'> & { isYes?: true };

/** Whoever began an action that takes time. Somebody else may have the phone before it ends. */
export type Asker = {
  /** Their account, a visitor's too; null without any. Signing in or out, they go on as another one. */
  uid: string | null;
  /** Whether they still have the phone. */
  isHere: () => boolean;
  /** The action ends there when somebody else has it by now. */
  mustBeHere: () => void;
  /** Waits for something, after which they must still be here. */
  after: <Result>(work: Promise<Result>) => Promise<Result>;
  /** `Alert.alert`, for nobody else. */
  tell: typeof Alert.alert;
  /** Asks whether to go on: only they can say so. */
  ask: (title: string, message: string | undefined, answers: Answer[]) => Promise<boolean>;
};

export const currentUid = (): string | null => auth().currentUser?.uid ?? null;

/** A phone without any account gets a visitor's by itself. */
const isVisitor = (): boolean => auth().currentUser?.isAnonymous ?? true;

function noteAsker(): Asker {
  const me: Asker = {
    uid: currentUid(),
    isHere: () => me.uid === currentUid() || (me.uid === null && isVisitor()),
    mustBeHere() {
      if (!me.isHere()) throw new Error('Somebody else has the phone by now.');
    },
    async after(work) {
      const result = await work;
      me.mustBeHere();
      return result;
    },
    tell(...words) {
      if (me.isHere()) Alert.alert(...words);
    },
    ask: (title, message, answers) =>
      me.after(
        new Promise((resolve) => {
          const buttons = answers.map(({ isYes = false, ...button }) => ({ ...button, onPress: () => resolve(isYes) }));
          Alert.alert(title, message, buttons);
        }),
      ),
  };
  return me;
}

/**
 * Runs an action that takes time. It belongs to the account that is signed in when it begins: once that has left,
 * nobody hears of a failure, and there is no result. What changes an account or what belongs to it takes the asker, so
 * that it can't be called without one.
 */
export async function asked<Result>(action: (me: Asker) => Result | Promise<Result>): Promise<Result | undefined> {
  const me = noteAsker();
  try {
    return await action(me);
  } catch (error) {
    if (me.isHere()) throw error;
    return undefined;
  }
}
