import {
  type AudioPlayer,
  createAudioPlayer,
  RecordingPresets,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
  useAudioRecorder,
} from 'expo-audio';
import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { shownAt } from './files';

// The toolkit has the browser's side of it, too. There it would record what no phone of Apple's can play.
const { HIGH_QUALITY } = RecordingPresets;
const MP4 = { ...HIGH_QUALITY, web: { ...HIGH_QUALITY.web, mimeType: 'audio/mp4' } };

/** Asks the user when the phone has no answer yet. */
export const isMicrophoneAllowed = async () => (await requestRecordingPermissionsAsync()).granted;

/** Sounds are heard also while the phone is set to silent: its user has asked for them. */
const setMode = (allowsRecording: boolean) => setAudioModeAsync({ allowsRecording, playsInSilentMode: true });

const RECORDING = 'recording';

/** Records what is said, as MP4. It belongs to the component, and ends with it. */
export function useMicrophone() {
  const recorder = useAudioRecorder(MP4);
  return {
    async start() {
      await setMode(true);
      await recorder.prepareToRecordAsync();
      // The phone takes the microphone away when its screen goes dark.
      await activateKeepAwakeAsync(RECORDING).catch(() => {});
      recorder.record();
    },
    /** In milliseconds. */
    recorded: () => recorder.getStatus().durationMillis,
    /** Gives the address of the recording, if there is one. It never fails. */
    async stop(): Promise<string | null> {
      for (const step of [() => recorder.stop(), () => setMode(false), () => deactivateKeepAwake(RECORDING)]) {
        try {
          await step();
        } catch {
          // The phone has taken the microphone away, or the component is gone.
        }
      }
      return recorder.uri;
    },
  };
}

/** One sound at a time, whatever screen is open. */
let player: AudioPlayer | undefined;

export async function playSound(uri: string) {
  const address = await shownAt(uri);
  player?.pause();
  player?.remove();
  player = createAudioPlayer(address);
  player.play();
}

export const pauseSound = () => player?.pause();
