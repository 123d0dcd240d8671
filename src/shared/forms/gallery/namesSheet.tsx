import { NamesSheet } from '../NamesSheet';

const STEP = [
  { key: 'weld', tr: 'Kaynak', de: 'Schweißen', en: '' },
  { key: 'root', tr: 'Kök paso', de: '', en: '' },
];

export default function StepNames() {
  return (
    <NamesSheet
      of="gallery"
      items={STEP}
      title="Namen in drei Sprachen"
      lead="Jeder sieht den Namen in seiner Sprache."
      button="OK"
      needed={['tr']}
      fill={turkish => ({ en: turkish === 'Kaynak' ? 'Welding' : undefined })}
      onSave={async () => ({})}
      onClose={() => {}}
    />
  );
}
