namespace Foothold.Stage;

/// <summary>
/// Thai has no spaces between words. A word list for the whole language would be large; this one has the words that are
/// frequent in the game, and those that would otherwise be cut in two. Some vowels are written first in their syllable, so
/// lines may also break before them.
/// </summary>
static class Thai
{
    public const char First = '\u0E00';
    public const char Last = '\u0E7F';

    const string LeadingVowels = "เแโใไ";

    /// <summary>The sign that repeats the word before it.</summary>
    const char RepetitionSign = 'ๆ';

    /// <summary>Characters that belong to the syllable before them.</summary>
    const string Following = "ะัาำิีึืุู็่้๊๋์";

    static readonly string[] words =
    [
        .. """
            สำหรับ สามารถ ต้องการ กำลัง กรุณา โจมตี ระดับ ทหาร หรือ เพื่อ เมื่อ ต้อง และ ของ คุณ ไม่ ได้ แล้ว กับ จาก ให้ นี้ นั้น อยู่ ถูก เป็น แต่ โดย ด้วย ก่อน
            ถึง อีก ทุก ซึ่ง ที่ จะ ว่า เซิร์ฟเวอร์ ไทเทเนียม บังเกอร์ แคมเปญ โรงเรียน สังเกตการณ์ สอดแนม ชั่วโมง ระหว่าง สว่าง ว่าง กว่า เพื่อน เที่ยง แต่ง
            บรรทุก กระบอก บอก เรียก กาแฟ บันได ปฏิเสธ เจ้าของ เข้าใจ หมวกเหล็ก ถุงเท้า รองเท้า ตัวเลข ชายแดน แก้ไข ได้ยิน ดูแล โปรไฟล์ เอฟเฟกต์ คอมมานโด
            คอมมานเดอร์ มาสเตอร์ ซิลเวอร์ อัปเดต อัปเกรด ฮาวอิตเซอร์ กัลเดรีย หน้าที่ แผนที่ แต่ละ นักเลง รังแก โมโห สบายใจ อุโมงค์ ไซโล ซีเมนต์ ผ้าใบ ศูนย์
            กองบัญชาการ บัญชาการ รถถัง กองเรือ กองทัพ ชิ้นส่วน อุปกรณ์ อาคาร ระเบิด กระสุน เครื่องบิน ยูนิต สายลับ เสร็จ เลือก เริ่ม หนึ่ง เปลี่ยน เหมือง รางวัล สูงสุด วินาที
            เหรียญ สินค้า ชายฝั่ง บันทึก ข้อมูล พร้อม จรวด รายงาน ประตู ทำลาย เพิ่ม ทะเล สนาม กำแพง จดหมาย นางนวล โบนัส ต้อนรับ อะไร อย่าง ครั้ง เพชร พลร่ม อาวุธ
            สถานี ปล่อย กระจาย ปลดล็อก ปืนใหญ่ ปืนเล็ก ปืนครก ปืนกล หมู่ ฐาน ชิ้น ป้อม ผู้การ ผู้เล่น เกราะ ขึ้น ยิง ยัง เลย คลัง ข้าง ทั้ง กลับ ออก ต่อสู้ สัก
            ดาเมจ สตัน ซีซัน คัดลอก ร้าน ช่อง รอบ ใกล้ เหลือ ค้นหา ทุ่น พลังงาน ปลอดภัย ค่าย เที่ยว กรอบ ขอบคุณ ออนไลน์
            """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).OrderByDescending(word => word.Length),
    ];

    public static void Mark(ReadOnlySpan<char> text, Span<Break> breaks)
    {
        for (var at = 0; at < text.Length; at++)
        {
            if (LeadingVowels.Contains(text[at]) && at > 0 && text[at - 1] is not ('ะ' or 'ำ'))
                Allow(at, breaks, text);
            foreach (var word in words)
            {
                var end = at + word.Length;
                if (!text[at..].StartsWith(word, StringComparison.Ordinal) || end < text.Length && Following.Contains(text[end]))
                    continue;
                Allow(at, breaks, text);
                Allow(end, breaks, text);
                at = end - 1;
                break;
            }
        }
    }

    static void Allow(int at, Span<Break> breaks, ReadOnlySpan<char> text)
    {
        if (
            at > 0
            && at < text.Length
            && breaks[at] == Break.Anywhere
            && text[at] != RepetitionSign
            && IsThai(text[at - 1])
            && IsThai(text[at])
        )
            breaks[at] = Break.Usual;
    }

    static bool IsThai(char letter) => letter is >= First and <= Last;
}
