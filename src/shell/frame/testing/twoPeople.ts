import { act, screen, userEvent } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { unsaved } from '@/core/leaving';
import { inFront } from './press';

/** Presses these buttons in turn, each as far as it is there: the one in front. */
export async function pressAll(...names: (string | RegExp)[]) {
  for (const name of names) {
    const button = inFront(screen.queryAllByRole('button', { name }));
    if (button) await userEvent.press(button);
    await pause();
  }
}

/** The real one: tests of screens have a clock of their own. */
const { setImmediate } = globalThis;

/** Long enough for whatever a press has begun. */
export async function pause(turns = 40) {
  for (; turns; turns--) {
    await act(async () => {
      jest.advanceTimersByTime(20);
      await new Promise(setImmediate);
    });
  }
}

/**
 * The phone comes out of the pocket: the screen loads again. For an app that was opened after
 * `jest.spyOn(AppState, 'addEventListener')`.
 */
export async function wake() {
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now + 61_000);
  await act(async () => {
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener('active');
  });
  await pause();
  clock.mockRestore();
}

type Place = {
  /** The user opens the form. */
  open(): Promise<unknown>;
  /** He changes something in it, or writes his words. */
  change(): Promise<unknown>;
  /** He presses the button, and "yes" where he is asked for what the case isn't about. */
  save(): Promise<unknown>;
  /** Has the next such request or its answer get lost: `server.fail`. */
  fail(how: 'lostRequest' | 'lostReply'): unknown;
  /** A colleague does the same with other words; he changes something else, or the list around it; he takes it away. */
  rival(): unknown;
  other(): unknown;
  remove(): unknown;
  /** What the server has by now. */
  hasMine(): boolean;
  hasRival(): boolean;
  hasOther(): boolean;
  /** Where a second press does the same once more. Not so where the user sees another record with other buttons. */
  canRepeat?: boolean;
};

/** Plays a colleague who is at the same record, in each way in which two people have got in each other's way. */
export function twoPeople(name: string, place: Place) {
  const { open, change, save, rival, other, remove, canRepeat = true } = place;
  const stored = () => ({ mine: place.hasMine(), rival: place.hasRival(), other: place.hasOther() });

  const loseRequest = () => place.fail('lostRequest');
  const loseAnswer = () => place.fail('lostReply');
  const cases: [string, (() => unknown)[], Partial<ReturnType<typeof stored>>][] = [
    ['alone, he is heard', [change, save], { mine: true }],
    ['what is gone is not changed', [change, remove, save], { mine: false }],
    ['the same done with other words stays', [change, rival, save], { mine: false, rival: true }],
    ['what changes around it stays', [change, other, save, save], { other: true, ...(canRepeat && { mine: true }) }],
    ['lost answer, pressed again', [change, loseAnswer, save, save], { mine: true }],
    ['failed, then a colleague', [change, loseRequest, save, rival, save], { mine: false, rival: true }],
    ['lost answer, then a colleague', [change, loseAnswer, save, rival, save], { mine: false, rival: true }],
    ['loaded again between two presses', [change, rival, wake, save], { mine: false, rival: true }],
    ['untouched, saved', [rival, other, save], { rival: true, other: true }],
  ];
  if (canRepeat) {
    cases.push([
      'compared, pressed again',
      [change, rival, other, save, save],
      { mine: true, rival: false, other: true },
    ]);
  }

  describe(name, () => {
    beforeEach(() => void jest.spyOn(AppState, 'addEventListener'));
    test.each(cases)('%s', async (_, steps, expected) => {
      await open();
      for (const step of steps) await step();
      const found = stored();
      // Alone, he is never told of somebody else.
      if (!steps.some(step => [rival, other, remove].includes(step))) {
        expect(screen.queryByText('Inzwischen hat jemand anderes gespeichert')).toBeNull();
      }
      // What is typed would wait for the next case.
      act(() => {
        for (const { forget } of unsaved.read()) forget?.();
      });
      expect(found).toMatchObject(expected);
    });
  });
}
