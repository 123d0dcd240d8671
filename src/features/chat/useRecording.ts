import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { isMicrophoneAllowed, pauseSound, useMicrophone } from '@/platform/audio';
import type { Voice } from './sending';

const LOOK_MS = 500;
export const MOST_SECONDS = 180;

/**
 * Records a voice message. `onRecorded` gets it, and whether it is to be sent at once: not when another app has come in
 * front, as nobody would have heard what is on it. Leaving the screen drops it.
 */
export function useRecording(onRecorded: (voice: Voice, isSent: boolean) => void) {
  const microphone = useMicrophone();
  /** In milliseconds; null while nothing is recorded. */
  const [length, setLength] = useState<number | null>(null);
  const own = useRef({ isHere: false, isRunning: false, length: 0, finish }).current;
  own.finish = finish;
  const isRecording = length !== null;

  function show(next: number) {
    own.length = next;
    setLength(next);
  }

  async function start() {
    try {
      if (!(await isMicrophoneAllowed())) {
        return void (await say(t('İzin gerekli'), t('Sesli mesaj için mikrofon izni verin.')));
      }
      pauseSound();
      await microphone.start();
    } catch (error) {
      // Half begun, it would refuse the next try.
      await microphone.stop();
      return void (await say(t('Kayıt başlamadı'), messageOf(error)));
    }
    // The question for the microphone may have taken a while.
    if (!own.isHere) return void (await microphone.stop());
    own.isRunning = true;
    show(0);
  }

  async function finish(what: 'send' | 'keep' | 'drop') {
    if (!own.isRunning) return;
    own.isRunning = false;
    const seconds = Math.min(MOST_SECONDS, Math.round(own.length / 1000));
    const uri = await microphone.stop();
    setLength(null);
    if (what === 'drop' || !uri) return;
    if (seconds < 1) return void (await say(t('Çok kısa'), t('Sesli mesaj en az 1 saniye olmalı.')));
    onRecorded({ uri, seconds }, what === 'send');
  }

  useEffect(() => {
    if (!isRecording) return;
    const timer = setInterval(() => {
      if (!own.isRunning) return;
      show(microphone.recorded());
      if (own.length >= MOST_SECONDS * 1000) own.finish('send');
    }, LOOK_MS);
    const app = AppState.addEventListener('change', state => state === 'background' && own.finish('keep'));
    return () => {
      clearInterval(timer);
      app.remove();
    };
  }, [isRecording]);

  useFocusEffect(
    useCallback(() => {
      own.isHere = true;
      return () => {
        own.isHere = false;
        own.finish('drop');
      };
    }, []),
  );

  return { length, start, finish };
}
