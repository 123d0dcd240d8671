import { writeBytes } from './files';

/** The phone's microphone and loudspeaker in tests: how long is recorded by now, and what is heard. */
export const sound = { isAllowed: true, isRecording: false, ms: 0, heard: '' };

export const isMicrophoneAllowed = async () => sound.isAllowed;

export const useMicrophone = () => ({
  async start() {
    sound.isRecording = true;
  },
  recorded: () => sound.ms,
  async stop() {
    sound.isRecording = false;
    const uri = 'file:///cache/recording.m4a';
    await writeBytes(uri, Buffer.from('voice'));
    return uri;
  },
});

export async function playSound(uri: string) {
  sound.heard = uri;
}

export function pauseSound() {
  sound.heard = '';
}
