// What an iPhone tells its user when the app asks for a permission, by the system's names for the app's languages.
const keys = [
  'NSCameraUsageDescription',
  'NSPhotoLibraryUsageDescription',
  'NSPhotoLibraryAddUsageDescription',
  'NSFaceIDUsageDescription',
  'NSUserTrackingUsageDescription',
  'NSMicrophoneUsageDescription',
]

const texts = {
  en: [
    'The camera takes photos of your documents when you open an account, takes your profile picture, and scans the QR codes of your contacts.',
    'You choose photos for your documents, your profile picture and your chats. The app sees only those that you choose.',
    'The app saves a QR code to your photos when you ask for it.',
    'Face ID logs you in to your account without a password.',
    'This lets us measure which of our adverts brought you to the app.',
    'The microphone records the sound when you film a video for a form of the client centre.',
  ],
  'zh-Hans': [
    '相机用于在开户时拍摄证件、拍摄头像，以及扫描联系人的二维码。',
    '您可以为证件、头像和聊天选择照片。应用只能看到您选择的照片。',
    '应用会按您的要求将二维码保存到相册。',
    '使用面容 ID，无需密码即可登录您的账户。',
    '这有助于我们了解您是通过哪个广告找到本应用的。',
    '在客户中心的表单中拍摄视频时，麦克风用于录制声音。',
  ],
  'zh-Hant': [
    '相機用於在開戶時拍攝證件、拍攝頭像，以及掃描聯絡人的二維碼。',
    '您可以為證件、頭像和聊天選擇相片。應用程式只能看到您選擇的相片。',
    '應用程式會按您的要求將二維碼儲存到相簿。',
    '使用 Face ID，毋須密碼即可登入您的帳戶。',
    '這有助我們了解您是透過哪個廣告找到本應用程式。',
    '在客戶中心的表格中拍攝影片時，麥克風用於錄製聲音。',
  ],
  th: [
    'กล้องใช้ถ่ายภาพเอกสารของคุณเมื่อเปิดบัญชี ถ่ายรูปโปรไฟล์ และสแกนคิวอาร์โค้ดของผู้ติดต่อ',
    'คุณเลือกรูปภาพสำหรับเอกสาร รูปโปรไฟล์ และแชทได้ แอปจะเห็นเฉพาะรูปที่คุณเลือก',
    'แอปจะบันทึกคิวอาร์โค้ดลงในคลังภาพเมื่อคุณต้องการ',
    'Face ID ช่วยให้คุณเข้าสู่ระบบบัญชีได้โดยไม่ต้องใช้รหัสผ่าน',
    'ข้อมูลนี้ช่วยให้เราทราบว่าโฆษณาใดนำคุณมายังแอป',
    'ไมโครโฟนใช้บันทึกเสียงเมื่อคุณถ่ายวิดีโอสำหรับแบบฟอร์มในศูนย์ลูกค้า',
  ],
  vi: [
    'Máy ảnh dùng để chụp giấy tờ khi bạn mở tài khoản, chụp ảnh đại diện và quét mã QR của người liên hệ.',
    'Bạn chọn ảnh cho giấy tờ, ảnh đại diện và cuộc trò chuyện. Ứng dụng chỉ thấy những ảnh bạn chọn.',
    'Ứng dụng lưu mã QR vào thư viện ảnh khi bạn yêu cầu.',
    'Face ID giúp bạn đăng nhập tài khoản mà không cần mật khẩu.',
    'Điều này giúp chúng tôi biết quảng cáo nào đã đưa bạn đến với ứng dụng.',
    'Micrô ghi âm thanh khi bạn quay video cho biểu mẫu của trung tâm khách hàng.',
  ],
  es: [
    'La cámara fotografía sus documentos al abrir una cuenta, toma su foto de perfil y escanea los códigos QR de sus contactos.',
    'Usted elige fotos para sus documentos, su foto de perfil y sus chats. La aplicación solo ve las que usted elige.',
    'La aplicación guarda un código QR en sus fotos cuando usted lo pide.',
    'Face ID le permite iniciar sesión en su cuenta sin contraseña.',
    'Así podemos medir cuál de nuestros anuncios le trajo a la aplicación.',
    'El micrófono graba el sonido cuando usted filma un vídeo para un formulario del centro de clientes.',
  ],
  fr: [
    'L’appareil photo sert à photographier vos documents à l’ouverture d’un compte, à prendre votre photo de profil et à scanner les codes QR de vos contacts.',
    'Vous choisissez des photos pour vos documents, votre profil et vos discussions. L’application ne voit que celles que vous choisissez.',
    'L’application enregistre un code QR dans vos photos lorsque vous le demandez.',
    'Face ID vous connecte à votre compte sans mot de passe.',
    'Cela nous permet de mesurer laquelle de nos publicités vous a fait découvrir l’application.',
    'Le micro enregistre le son lorsque vous filmez une vidéo pour un formulaire de l’espace client.',
  ],
  ja: [
    'カメラは、口座開設時の書類の撮影、プロフィール写真の撮影、連絡先の QR コードの読み取りに使用します。',
    '書類、プロフィール写真、チャットに使う写真を選択できます。アプリが参照するのは選択した写真だけです。',
    'ご希望に応じて QR コードを写真に保存します。',
    'Face ID を使うと、パスワードなしで口座にログインできます。',
    'どの広告からアプリをご利用いただいたかを測定するために使用します。',
    'クライアントセンターのフォーム用に動画を撮影するとき、マイクで音声を録音します。',
  ],
}

const permissionTexts = Object.fromEntries(
  Object.entries(texts).map(([language, own]) => [language, Object.fromEntries(keys.map((key, i) => [key, own[i]]))]),
)

module.exports = { permissionTexts }
