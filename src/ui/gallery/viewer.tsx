import { View } from 'react-native';
import { Viewer } from '../Viewer';

const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 30"><path fill="#8fa3b5" d="M0 0h40v30H0z"/><path fill="#7c3a24" d="M0 8h40v4H0zm0 12h40v4H0zm16-8h8v8h-8z"/></svg>`;

export default function OpenPhoto() {
  return (
    <View style={{ height: 800 }}>
      <Viewer uri={`data:image/svg+xml,${encodeURIComponent(drawing)}`} onClose={() => {}} />
    </View>
  );
}
