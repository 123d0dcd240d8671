import { ReasonSheet } from '../ReasonSheet';

export default function Reason() {
  return (
    <ReasonSheet
      of="gallery"
      title="Anfrage ablehnen"
      sub="PR-0231 · Schrauben M20 × 60"
      question="Alle sehen den Grund, auch wer die Anfrage gestellt hat."
      placeholder="z. B. liegt noch im Lager"
      button="Ablehnen"
      isDanger
      onSend={async () => ({})}
      onClose={() => {}}
    />
  );
}
