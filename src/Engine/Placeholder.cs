namespace Engine; static class Placeholder;
